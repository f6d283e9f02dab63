#pragma once

#include <cstdint>

#include "game/model/configuration/ModulesConfig.h"
#include "game/model/tower/TowerManager.h"
#include "game/screens/tower/DamageModificators.h"

namespace Quenvale::Emberfield::UI::Tower {

// What a module would deal at a level, as its row and its dialog show it. Only the row counts what raises all
// damage.
inline double CalculateModuleDamage(Model::IGameMediator& gameMediator, const Model::ModuleData& module,
                                    std::int32_t level, bool withTotalDamage) {
  const double factor = 1 + SumOfDamageModificators(gameMediator, [&](const ECS::AllDamageModificators& all) {
                          double sum = all.damageFromModulesModificator.Value;
                          for (const ECS::ModuleDamageModificator& each : all.moduleDamageModificator) {
                            if (each.Id != module.id) continue;
                            sum += each.Value;
                            break;
                          }
                          return withTotalDamage ? sum + all.totalDamageModificator.Value : sum;
                        });
  return factor * gameMediator.TowerManager().CalculateUnitsTotalDamage() * module.GetModuleAttack(level);
}

}  // namespace Quenvale::Emberfield::UI::Tower
