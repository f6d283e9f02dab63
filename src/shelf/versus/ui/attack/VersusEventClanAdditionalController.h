#pragma once

#include <cstdint>

#include "clans/service/clanserver/Clan.h"
#include "clans/ui/kit/PredefinedIconView.h"
#include "scene/Component.h"
#include "scene/SceneObject.h"
#include "widgets/Image.h"
#include "widgets/Text.h"

namespace Quenvale::Clans {

// What one clan has reached on a point: stars, or damage where there is a boss.
class VersusEventClanAdditionalController final : public Engine::Component {
 public:
  void SetData(std::int64_t starCount, bool isUserClan, const Clan& clan,
               const GameCore::PredefinedIconsContainer* icons);

  void Describe(Engine::Fields& field) override;

 private:
  Engine::Ref<PredefinedIconView> clanIcon;
  Engine::Ref<Engine::SceneObject> blockedClanImage;  // these three mark a deleted clan
  Engine::Ref<Engine::SceneObject> blockedCross;
  Engine::Ref<Engine::SceneObject> blockedNameImage;
  Engine::Ref<Engine::SceneObject> selectedImage;  // marks the player's own clan
  Engine::Ref<Engine::Text> clanNameText;
  Engine::Ref<Engine::Text> starCountText;
  Engine::Ref<Engine::Image> starImage;
  Engine::Color defaultStarColor;
  Engine::Color blockedColor;
};

}  // namespace Quenvale::Clans
