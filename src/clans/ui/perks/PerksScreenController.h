#pragma once

#include <vector>

#include "canvas/CanvasGroup.h"
#include "clans/ui/perks/PerkIconView.h"
#include "motion/Ease.h"
#include "widgets/Button.h"
#include "widgets/Text.h"

namespace Quenvale::Clans {

// Details of one perk, on a panel that slides up from below. The component's object is active as long as
// something of the panel can be seen.
class PerksScreenController final : public Engine::Component {
 public:
  void Inject(const GameCore::PredefinedIconsContainer& newPerkIconsContainer,
              GameCore::IGameAdapter& newGame);
  void Show(const PerkData& newPerkData, const GamePerk& newGamePerk);
  void SetData(const PerkData& newPerkData, const GamePerk& newGamePerk);  // updates the open panel
  void Hide();

  void Describe(Engine::Fields& field) override {
    ENGINE_FIELDS(field, content, fade, iconViewRoot, descriptionText, currentLevelText, currentBonusText,
                  closeButtons, animationTime, animationTweenType);
  }

 protected:
  void OnCreated() override;

 private:
  void UpdateViews();
  void Slide(float alpha, Engine::Vector2 position);
  Engine::Vector2 PositionBelow() const;

  Engine::Ref<Engine::SceneObject> content;
  Engine::Ref<Engine::CanvasGroup> fade;  // the dark background
  Engine::Ref<Engine::SceneObject> iconViewRoot;
  Engine::Ref<Engine::Text> descriptionText;
  Engine::Ref<Engine::Text> currentLevelText;
  Engine::Ref<Engine::Text> currentBonusText;
  std::vector<Engine::Ref<Engine::Button>> closeButtons;
  float animationTime = 0.3f;
  Engine::Ease animationTweenType = Engine::Ease::OutQuad;
  const GameCore::PredefinedIconsContainer* perkIconsContainer = nullptr;
  GameCore::IGameAdapter* game = nullptr;
  PerkIconPlace iconPlace;
  PerkData perkData;
  GamePerk gamePerk;
};

}  // namespace Quenvale::Clans
