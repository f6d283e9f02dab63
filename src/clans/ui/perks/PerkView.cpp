#include "clans/ui/perks/PerkView.h"

#include "scene/ComponentType.h"
#include "ui/localization/LocalizationFeature.h"

namespace Quenvale::Clans {
namespace {

const Engine::ComponentType<PerkView> perkViewType;

}  // namespace

std::string PerkLevelText(const GamePerk& gamePerk) {
  using namespace GameCore::Features::Localization;
  return TheTexts().Get("CLANS_PERKS_LEVEL_SHORT", Modificator::ToUpper, gamePerk.level);
}

void PerkView::Inject(const PerksConfig& perksConfig, GameCore::IGameAdapter& newGame) {
  iconsContainer = &*perksConfig.perkIcons;
  game = &newGame;
}

void PerkView::SetData(const GamePerk& newGamePerk, const PerkData& newPerkData) {
  gamePerk = newGamePerk;
  perkData = newPerkData;
  UpdateViews();
}

void PerkView::UpdateViews() {
  if (IsDestroyed()) return;
  auto* icon = iconPlace.Prepare(*iconViewRoot, gamePerk, perkData, *iconsContainer, *game);
  if (icon) icon->Show(false);
  levelText->SetText(PerkLevelText(gamePerk));
  if (!useFullData) return;
  if (descriptionText) descriptionText->SetText(perkData.DescriptionProvider->Description());
  if (bonusText) bonusText->SetText(perkData.LevelDataProvider->GetLevelBonus(gamePerk.level));
}

}  // namespace Quenvale::Clans
