#pragma once

#include <memory>
#include <optional>
#include <vector>

#include "clans/modules/PingManager.h"
#include "scene/Component.h"
#include "scene/SceneObject.h"
#include "widgets/Button.h"
#include "widgets/Text.h"

namespace Quenvale::Clans {

// A button that pings a clan mate, for any screen. It says when he can be pinged again.
class ProfilePingController final : public Engine::Component {
 public:
  void Inject(PingManager& newPingManager) { pingManager = &newPingManager; }
  void UpdateView(std::shared_ptr<const GameServer::IPlayerProfile> newProfile,
                  std::shared_ptr<const Clan> newClan);

  void Describe(Engine::Fields& field) override;

 protected:
  void OnCreated() override;

 private:
  void OnFrame() override;
  void UpdateView();
  void PingPlayer();

  Engine::Ref<Engine::SceneObject> pingRoot;
  std::vector<Engine::Ref<Engine::SceneObject>> pingAvailableObjects;
  std::vector<Engine::Ref<Engine::SceneObject>> pingUnavailableObjects;
  Engine::Ref<Engine::Text> timerText;
  Engine::Ref<Engine::Button> pingButton;

  PingManager* pingManager = nullptr;
  std::shared_ptr<const GameServer::IPlayerProfile> profile;
  std::shared_ptr<const Clan> clan;
  std::optional<float> timer;  // seconds until the next ping is allowed
};

}  // namespace Quenvale::Clans
