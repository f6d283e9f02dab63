#include "game/screens/upgrades/BaseUpgradeItem.h"

#include "game/model/currency/CurrencyManager.h"
#include "game/model/tower/TowerManager.h"
#include "ui/localization/LocalizationFeature.h"
#include "widgets/Image.h"

namespace Quenvale::Emberfield::UI {

using Model::CurrencyType;

void BaseUpgradeItem::Init(Emberfield::MultiplierButton& multiplierButton) {
  Prepare();
  multiplier = multiplierButton;
  Damage = Word("DAMAGE");
  Gold = Word("OF_GOLD");
  TowerManager->OnResetState.Add(*this, [this] { ResetView(); });
  CurrencyManager->CurrencyAmountChanged.Add(*this, [this](CurrencyType) { UpdateView(); });
}

void BaseUpgradeItem::Init() {
  Prepare();
  CurrencyManager->CurrencyAmountChanged.Add(*this, [this](CurrencyType type) {
    if (type != CurrencyType::Gold) UpdateView();
  });
}

void BaseUpgradeItem::Prepare() {
  BaseItem::Init();
  TowerManager = &gameMediator->TowerManager();
  CurrencyManager = &gameMediator->CurrencyManager();
  Sec = Word("SEC");
  Lvl = Word("LVL");
  Bonus = Word("BONUS");
  upgradeButton->SoundHandler().Init(*gameMediator, false);
  upgradeButton->Clicked().Add(*this, [this](auto&) { OnUpgradeButtonClicked(); });
}

std::string BaseUpgradeItem::Word(const char* key) const {
  return Localization->Get(key, GameCore::Features::Localization::Modificator::ToUpper);
}

void BaseUpgradeItem::ShowPayable(bool isPayable) const {
  upgradeButton->Object().Get<Engine::Image>().SetGrey(!isPayable);
}

bool BaseUpgradeItem::IsLastLevel(std::int32_t level) const {
  return level >= TowerManager->LevelCap();
}

std::int32_t BaseUpgradeItem::LevelsToBuy(std::int32_t level,
                                          const std::function<std::int32_t()>& countPayable) const {
  if (IsLastLevel(level)) return 0;
  const std::int32_t wanted = multiplier->CurrentMultiplier();
  return wanted < TowerManager->LevelCap() - level ? wanted : countPayable();
}

void BaseUpgradeItem::SetAdditionalLevel(std::int32_t additionalLevel) {
  AdditionalLevel = additionalLevel;
  UpdateView();
}

}  // namespace Quenvale::Emberfield::UI
