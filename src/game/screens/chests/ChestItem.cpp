#include "game/screens/chests/ChestItem.h"

#include "game/model/configuration/CurrenciesViewConfig.h"
#include "game/model/currency/FormatExtensions.h"
#include "scene/ComponentType.h"

namespace Quenvale::Emberfield::UI {
namespace {

const Engine::ComponentType<ChestItem> chestItemType;

}  // namespace

void ChestItem::Init(const Model::RewardData& reward, const Model::CurrenciesViewConfig& viewConfig) {
  const Model::CurrencyViewData& currency = viewConfig.Get(reward.CurrencyType);
  icon->SetSprite(currency.bigIcon);
  miniIcon->SetSprite(currency.icon);
  title->SetText(Model::FormatExtensions::ToBigNumberFormat(reward.Value));
}

}  // namespace Quenvale::Emberfield::UI
