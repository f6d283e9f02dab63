#include "clans/ui/perks/PerkIconView.h"

namespace Quenvale::Clans {

void PerkIconView::Inject(const GameCore::PredefinedIconsContainer& newIconsContainer,
                          GameCore::IGameAdapter& newGame) {
  iconsContainer = &newIconsContainer;
  game = &newGame;
}

void PerkIconView::SetPerk(const Clans::GamePerk& newGamePerk, const Clans::PerkData& newPerkData) {
  gamePerk = newGamePerk;
  perkData = newPerkData;
}

void PerkIconView::Show(bool useBigIcon) {
  unlocked->SetActive(true);
  locked->SetActive(false);
  const auto& pack = iconsContainer->GetIconByIndexOrDefault(static_cast<int>(gamePerk.id));
  icon->SetSprite(useBigIcon ? pack.bigIcon : pack.smallIcon);
  SetAvailableState();
}

void PerkIconView::ShowBlocked() {
  unlocked->SetActive(false);
  locked->SetActive(true);
  SetBlockedState();
}

// Most perks share one icon template, so the old icon can often stay.
PerkIconView* PerkIconPlace::Prepare(Engine::SceneObject& root, const GamePerk& gamePerk,
                                     const PerkData& perkData,
                                     const GameCore::PredefinedIconsContainer& icons,
                                     GameCore::IGameAdapter& game) {
  if (perkData.IconTemplate != made) {
    if (view) Engine::Destroy(view->Object());
    made = perkData.IconTemplate;
    view = made ? made.Create(root).Get<PerkIconView>() : Engine::Ref<PerkIconView>();
    if (view) view->Inject(icons, game);
  }
  if (view) view->SetPerk(gamePerk, perkData);
  return view.Find();
}

}  // namespace Quenvale::Clans
