#pragma once

#include <cstdint>
#include <optional>
#include <vector>

#include "clans/service/clanserver/VersusEventData.h"
#include "clans/ui/kit/PredefinedIconView.h"
#include "scene/Component.h"
#include "scene/SceneObject.h"
#include "widgets/Text.h"

namespace Quenvale::Clans {

class VersusEventViewConfig;

// A clan with its stars while the event runs.
class VersusEventClanPreviewController final : public Engine::Component {
 public:
  // Shows all stars of the clan, with the bonus for held points.
  static constexpr std::int32_t kAllStars = -1;

  void SetData(const Clan& clan, bool localUserClan, const VersusEventData& data,
               const GameCore::PredefinedIconsContainer* icons, std::int32_t pointsOverride = kAllStars,
               const VersusEventViewConfig* versusEventViewConfig = nullptr);

  void Describe(Engine::Fields& field) override;

 private:
  Engine::Ref<PredefinedIconView> clanIcon;
  Engine::Ref<Engine::Text> nameText;
  Engine::Ref<Engine::Text> starText;
  Engine::Ref<Engine::SceneObject> blockedClanImage;  // these three mark a deleted clan
  Engine::Ref<Engine::SceneObject> blockedNameImage;
  Engine::Ref<Engine::SceneObject> blockedCross;
  Engine::Ref<Engine::SceneObject> selectedBackground;  // marks the player's own clan
  Engine::Color defaultStarColor;
  Engine::Color blockedColor;
  Engine::OptionalRef<Engine::Image> starImage;
  Engine::OptionalRef<Engine::Image> clanLeftImage;  // in the clan's colour

  // The bonus, and the sum with it. Used only if both texts exist.
  Engine::OptionalRef<Engine::Text> calculateAdditionalClanPointsText;
  Engine::OptionalRef<Engine::Text> afterCalculateClanTotalPointsText;
  // Behind the names of other clans and of the player's own. Used only if both exist.
  Engine::OptionalRef<Engine::SceneObject> normalNameGradient;
  Engine::OptionalRef<Engine::SceneObject> selectedNameGradient;

  std::optional<Engine::Color> defaultColor;  // the name's colour in the template
};

using VersusEventClanPreviews = std::vector<Engine::Ref<VersusEventClanPreviewController>>;

}  // namespace Quenvale::Clans
