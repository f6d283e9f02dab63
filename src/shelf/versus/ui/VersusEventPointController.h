#pragma once

#include <array>
#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "canvas/LayoutElement.h"
#include "clans/ui/kit/PredefinedIconView.h"
#include "core/drops/DropItemSystem.h"
#include "particles/ParticleSystem.h"
#include "scene/Component.h"
#include "scene/SceneObject.h"
#include "scene/Template.h"
#include "shelf/versus/VersusEvent.h"
#include "widgets/Button.h"
#include "widgets/Image.h"
#include "widgets/Text.h"

namespace Quenvale::Clans {

// A point of the map: what stands there, what a battle brings, and how the clans share its stars.
class VersusEventPointController final : public Engine::Component {
 public:
  using SharedPoint = std::shared_ptr<const IVersusEventMapPoint>;

  std::function<void(const SharedPoint&)> OnItemClick;

  void Inject(VersusEvent& newVersusEvent, Engine::Ref<GameCore::DropItems::DropItemSystem> newDropSystem);
  void SetData(SharedPoint newMapPoint);
  void UpdateData(const VersusEventData& versusData, const GameCore::PredefinedIconsContainer* icons);
  // Shows on the ribbon whether the player can fight here again.
  void UpdateTimer();
  void SetAdditionalContainerActive(bool isActive) { additionalContainer->SetActive(isActive); }

  const SharedPoint& MapPoint() const { return mapPoint; }

  void Describe(Engine::Fields& field) override;

 protected:
  void OnCreated() override;

 private:
  // One of the clans that share the stars of the point.
  struct Share {
    std::string clanId;
    std::int32_t stars;
    Engine::Ref<Engine::LayoutElement> divider;
  };

  std::int32_t StarsForWin() const;
  void ShowDifficulty();
  void ShowLastBattle();
  void DropStars();
  std::vector<Share> SharesOf(const VersusEventData& versusData) const;
  static const Share* FindLeader(const std::vector<Share>& shares);
  void ShowLeader(const Share* leader, const VersusEventData& versusData,
                  const GameCore::PredefinedIconsContainer* icons);
  void ShowShares(std::vector<Share> shares, bool hasLeader);
  void SetDefaultRibbon();
  void SetDifficultyRibbon();
  void SetRibbonColor(Engine::Color mainColor, Engine::Color decorColor);

  Engine::Ref<Engine::Image> ribbon;
  Engine::OptionalRef<Engine::Image> ribbonDecor;
  Engine::Ref<Engine::SceneObject> additionalContainer;  // hidden while the point's menu is open
  Engine::Ref<Engine::Text> pointText;
  Engine::Ref<Engine::SceneObject> difficultyContainer;
  Engine::Template difficultyTemplate;  // a star
  Engine::Ref<PredefinedIconView> clanImage;
  std::vector<Engine::Ref<Engine::Button>> buttons;
  std::array<Engine::Ref<Engine::Image>, 3> clanDividerImages;
  // Each is as wide as its clan's share of the stars. The player's own clan uses selectedDivider.
  std::array<Engine::Ref<Engine::LayoutElement>, 3> clanDividers;
  Engine::Ref<Engine::LayoutElement> selectedDivider;
  Engine::Ref<Engine::ParticleSystem> winEffect;
  std::vector<Engine::Ref<Engine::ParticleSystem>> defeatEffects;
  Engine::Ref<Engine::SceneObject> pointViewRoot;
  Engine::Ref<Engine::SceneObject> clanIconPlaceholder;  // these two are shown if no clan leads
  Engine::Ref<Engine::SceneObject> clanProgressPlaceholder;
  Engine::Ref<Engine::Image> background;
  Engine::Color backgroundDefaultColor;

  VersusEvent* versusEvent = nullptr;
  Engine::Ref<GameCore::DropItems::DropItemSystem> dropSystem;
  SharedPoint mapPoint;
  std::vector<Engine::Ref<Engine::SceneObject>> difficultyImages;
  bool ribbonDefaultState = false;
};

}  // namespace Quenvale::Clans
