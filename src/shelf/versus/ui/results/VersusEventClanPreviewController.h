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
  // With the bonus for the points that it holds.
  static constexpr std::int32_t kAllStars = -1;

  void SetData(const Clan& clan, bool localUserClan, const VersusEventData& data,
               const GameCore::PredefinedIconsContainer* icons, std::int32_t pointsOverride = kAllStars,
               const VersusEventViewConfig* versusEventViewConfig = nullptr);

  void Describe(Engine::Fields& field) override;

 private:
  Engine::Ref<PredefinedIconView> clanIcon;
  Engine::Ref<Engine::Text> nameText;
  Engine::Ref<Engine::Text> starText;
  Engine::Ref<Engine::SceneObject> blockedClanImage;  // these three for a clan that is no more
  Engine::Ref<Engine::SceneObject> blockedNameImage;
  Engine::Ref<Engine::SceneObject> blockedCross;
  Engine::Ref<Engine::SceneObject> selectedBackground;  // the player's own clan
  Engine::Color defaultStarColor;
  Engine::Color blockedColor;
  Engine::OptionalRef<Engine::Image> starImage;
  Engine::OptionalRef<Engine::Image> clanLeftImage;  // in the clan's colour

  // The bonus, and the sum with it. Either both are there or none.
  Engine::OptionalRef<Engine::Text> calculateAdditionalClanPointsText;
  Engine::OptionalRef<Engine::Text> afterCalculateClanTotalPointsText;
  // Behind the name. Either both are there or none.
  Engine::OptionalRef<Engine::SceneObject> normalNameGradient;
  Engine::OptionalRef<Engine::SceneObject> selectedNameGradient;

  std::optional<Engine::Color> defaultColor;  // of the name, as its template has it
};

using VersusEventClanPreviews = std::vector<Engine::Ref<VersusEventClanPreviewController>>;

}  // namespace Quenvale::Clans
