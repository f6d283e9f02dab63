#include "clans/ui/perks/PerksScreenController.h"

#include "canvas/Layout.h"
#include "clans/ui/perks/PerkView.h"
#include "motion/Motion.h"
#include "scene/ComponentType.h"

namespace Quenvale::Clans {
namespace {

const Engine::ComponentType<PerksScreenController> perksScreenControllerType;

}  // namespace

void PerksScreenController::Inject(const GameCore::PredefinedIconsContainer& newPerkIconsContainer,
                                   GameCore::IGameAdapter& newGame) {
  perkIconsContainer = &newPerkIconsContainer;
  game = &newGame;
}

void PerksScreenController::OnCreated() {
  for (const auto& button : closeButtons) button->Clicked.Add(*this, [this] { Hide(); });
}

void PerksScreenController::SetData(const PerkData& newPerkData, const GamePerk& newGamePerk) {
  perkData = newPerkData;
  gamePerk = newGamePerk;
  UpdateViews();
}

void PerksScreenController::UpdateViews() {
  auto* icon = iconPlace.Prepare(*iconViewRoot, gamePerk, perkData, *perkIconsContainer, *game);
  if (icon) icon->Show(true);
  descriptionText->SetText(perkData.DescriptionProvider->Description());
  currentLevelText->SetText(PerkLevelText(gamePerk));
  currentBonusText->SetText(perkData.LevelDataProvider->GetLevelBonus(gamePerk.level));
}

// A panel that is still sliding out turns back from where it is.
void PerksScreenController::Show(const PerkData& newPerkData, const GamePerk& newGamePerk) {
  SetData(newPerkData, newGamePerk);
  if (!Object().ActiveSelf()) {
    Object().SetActive(true);
    content->Rect().SetAnchoredPosition(PositionBelow());
    fade->SetAlpha(0);
  }
  Slide(1, {});
}

void PerksScreenController::Hide() {
  Slide(0, PositionBelow());
}

void PerksScreenController::Slide(float alpha, Engine::Vector2 position) {
  Engine::StopMotions(*this);
  Engine::Animate(*this)
      .InRealTime()
      .MoveAnchored(*content, position, animationTime)
      .With(animationTweenType)
      .Together()
      .Fade(*fade, alpha, animationTime)
      .With(animationTweenType)
      .WhenDone([this, isOpen = alpha > 0] { Object().SetActive(isOpen); });
}

Engine::Vector2 PerksScreenController::PositionBelow() const {
  Engine::LayOutNow(*content);
  return {0, -content->Rect().Size().y};
}

}  // namespace Quenvale::Clans
