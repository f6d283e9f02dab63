/*
 * Pairs each currency type with two picture references, which Get finds by type. Entries hold
 * addresses and not pictures, so keeping this config in memory doesn't keep the icons loaded.
 */
#pragma once

#include <vector>

#include "game/model/configuration/AssetReferences.h"
#include "game/model/configuration/BaseViewConfig.h"
#include "game/model/currency/CurrencyType.h"

namespace Quenvale::Emberfield::Model {

struct CurrencyViewData {
  CurrencyType type{};
  SpriteReference icon;
  SpriteReference bigIcon;

  void Describe(Engine::Fields& field);
};

class CurrenciesViewConfig final : public BaseViewConfig {
 public:
  std::vector<CurrencyViewData> currencies;

  const CurrencyViewData& Get(CurrencyType type) const;  // throws for an unknown type

  void Describe(Engine::Fields& field) override;
};

}  // namespace Quenvale::Emberfield::Model
