/*
 * Describes the currencies' icons to the settings reader and finds the entry for a currency type.
 */
#include "game/model/configuration/CurrenciesViewConfig.h"

#include "game/model/configuration/FirstWith.h"

namespace Quenvale::Emberfield::Model {
namespace {

const Engine::SettingsType<CurrenciesViewConfig> currenciesViewConfigType;

}  // namespace

void CurrencyViewData::Describe(Engine::Fields& field) {
  // The member names double as the document's keys, so renaming one means changing the settings
  // files too.
  ENGINE_FIELDS(field, type, icon, bigIcon);
}

const CurrencyViewData& CurrenciesViewConfig::Get(CurrencyType type) const {
  return GetFirstWith(currencies, &CurrencyViewData::type, type);
}

void CurrenciesViewConfig::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, currencies);
}

}  // namespace Quenvale::Emberfield::Model
