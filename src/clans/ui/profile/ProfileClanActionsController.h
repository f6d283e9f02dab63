#pragma once

#include <memory>
#include <optional>

#include "clans/modules/PingManager.h"
#include "events/Event.h"
#include "scene/Component.h"
#include "scene/SceneObject.h"
#include "widgets/Button.h"
#include "widgets/Text.h"

namespace Quenvale::Clans {

// A button on a clan mate's page. It is locked if the player may not use it, or has to wait.
class ProfileClanActionButtonController final : public Engine::Component {
 public:
  Engine::Event<>& OnButtonClicked() const { return button->Clicked; }

  void SetNormalView() { Show(true, {}); }
  void SetLockedView() { Show(false, {}); }
  void SetLockedTimeView(const std::string& time) { Show(false, time); }

  void Describe(Engine::Fields& field) override;

 private:
  void Show(bool isOpen, const std::string& time);

  Engine::Ref<Engine::Button> button;
  Engine::Ref<Engine::Graphic> icon;
  Engine::Ref<Engine::Text> text;
  Engine::OptionalRef<Engine::Text> timerText;
  Engine::Ref<Engine::SceneObject> normalBackgroundObject;
  Engine::Ref<Engine::SceneObject> lockedBackgroundObject;
  Engine::Color normalColor;
  Engine::Color lockedColor;
};

// The buttons on a clan mate's page. Every member can ping him; leaders can do more.
class ProfileClanActionsController final : public Engine::Component {
 public:
  Engine::Event<> OnPromote;
  Engine::Event<> OnDemote;
  Engine::Event<> OnKick;

  // Each of these may be null. Without a clan or a user, there are no buttons.
  void SetData(std::shared_ptr<Clan> newClan, std::shared_ptr<ClanUser> newUser,
               std::shared_ptr<const GameServer::IPlayerProfile> newProfile);

  void Describe(Engine::Fields& field) override {
    ENGINE_FIELDS(field, buttonsRoot, pingButton, promoteButton, demoteButton, kickButton);
  }

 protected:
  void OnCreated() override;

 private:
  void OnFrame() override;
  void UpdateView();
  void UpdatePingView();
  void OnPingButtonClicked();

  Engine::Ref<Engine::SceneObject> buttonsRoot;
  Engine::Ref<ProfileClanActionButtonController> pingButton;
  Engine::Ref<ProfileClanActionButtonController> promoteButton;
  Engine::Ref<ProfileClanActionButtonController> demoteButton;
  Engine::Ref<ProfileClanActionButtonController> kickButton;

  std::shared_ptr<Clan> clan;
  std::shared_ptr<ClanUser> otherUser;
  std::shared_ptr<const GameServer::IPlayerProfile> profile;
  std::optional<float> timer;  // seconds until the next ping is allowed
};

}  // namespace Quenvale::Clans
