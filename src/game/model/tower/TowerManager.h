#pragma once
#include <cstdint>
#include <string>
#include <vector>

#include "game/model/IGameMediator.h"
#include "game/model/IManager.h"
#include "game/model/configuration/Configuration.h"
#include "game/model/configuration/UnitData.h"

namespace Quenvale::Emberfield::Model {
struct TowerUnitSaveData {
  std::int32_t SlotId = 0;
  std::int32_t Id = 0;
  std::int32_t Level = 0;
};
struct ModuleSaveData {
  std::int32_t Id = 0;
  std::int32_t Level = 0;
};
class TowerManager {
 public:
  TowerManager() = default;
  explicit TowerManager(IGameMediator&) {}
  std::vector<std::int32_t> stages;
  std::vector<TowerUnitSaveData> units;
  std::vector<ModuleSaveData> modules;
  UnitData unitData;
  void CheckStageNumber(std::int32_t number) { stages.push_back(number); }
  const std::vector<TowerUnitSaveData>& Units() const { return units; }
  const TowerUnitSaveData& GetUnit(std::int32_t slot) const { return units.at(slot); }
  const ModuleSaveData& GetModule(std::int32_t id) const { return modules.at(id); }
  const UnitData& GetUnitData(std::int32_t) const { return unitData; }
  double CalculateUnitDamage(const TowerUnitSaveData& unit, std::int32_t) const {
    return unit.Level * damage;
  }
  double damage = 5;
  std::int32_t TapModuleId() const { return 2; }
  double CalculateTapModuleDamage(std::int32_t, std::int32_t) const { return damage; }
};
}  // namespace Quenvale::Emberfield::Model
