#pragma once

#include <vector>

#include "game/model/configuration/BaseViewConfig.h"
#include "game/model/configuration/ModuleViewData.h"

namespace Quenvale::Emberfield::Model {

// The format of older settings, which keep looks apart from the balance. The game reads TapModulesConfig and
// UnitsConfig.
class TowerModulesViewConfig final : public BaseViewConfig {
 public:
  std::vector<TapModuleViewData> modules;

  void Describe(Engine::Fields& field) override;
};

struct TowerUnitViewData : BaseViewData {};

class TowerUnitViewConfig final : public BaseViewConfig {
 public:
  std::vector<TowerUnitViewData> units;

  void Describe(Engine::Fields& field) override;
};

}  // namespace Quenvale::Emberfield::Model
