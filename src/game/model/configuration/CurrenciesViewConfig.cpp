#include "game/model/configuration/CurrenciesViewConfig.h"

#include "game/model/configuration/FirstWith.h"

namespace Quenvale::Emberfield::Model {
namespace {

const Engine::SettingsType<CurrenciesViewConfig> entered;

}  // namespace

void CurrencyViewData::Describe(Engine::Fields& field) {
  field("type", type);
  field("icon", icon);
  field("bigIcon", bigIcon);
}

const CurrencyViewData& CurrenciesViewConfig::Get(CurrencyType type) const {
  return GetFirstWith(currencies, &CurrencyViewData::type, type);
}

void CurrenciesViewConfig::Describe(Engine::Fields& field) {
  field("currencies", currencies);
}

}  // namespace Quenvale::Emberfield::Model
