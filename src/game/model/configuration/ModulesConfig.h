#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "game/model/configuration/AbilityData.h"
#include "game/model/configuration/ByLevel.h"
#include "game/model/configuration/ModuleViewData.h"
#include "game/model/currency/CurrencyType.h"
#include "libs/model/BaseConfig.h"

namespace Quenvale::Emberfield::Model {

// A machine on the tower. For levels beyond the end of a list, its last entry counts.
struct ModuleData {
  std::string label;       // for designers
  std::string localTitle;  // the key of its title
  std::int32_t id = 0;
  float attackCooldown = 0;  // seconds between two attacks
  CurrencyType currencyType{};
  std::int32_t levelToUnlock = 0;    // the stage from which it can be bought
  ByLevel<double> upgradePrices;     // entry i is the price of level i + 1
  float hardPriceMultiplier = 0;     // turns upgradePrices into prices in crystals
  ByLevel<float> damageProgression;  // a share of the heroes' damage; entry i belongs to level i + 1
  std::vector<AbilityData> abilitiesData;
  ModuleViewData viewData;

  float GetModuleAttack(std::int32_t level) const;
  double GetModulePrice(std::int32_t level) const;
  double GetModuleHardPrice(std::int32_t level) const { return GetModulePrice(level) * hardPriceMultiplier; }

  void Describe(Engine::Fields& field);
};

class ModulesConfig final : public CustomEditor::Models::BaseConfig {
 public:
  std::vector<ModuleData> modules;

  const std::vector<ModuleData>& Modules() const { return modules; }
  const ModuleData& Get(std::int32_t id) const;  // throws for an unknown id

  void Describe(Engine::Fields& field) override;
};

}  // namespace Quenvale::Emberfield::Model
