#pragma once

#include <string>

#include "game/model/IGameMediator.h"
#include "game/model/boosters/MegaBoostManager.h"
#include "game/model/currency/FormatExtensions.h"
#include "game/model/tower/TowerManager.h"

namespace Quenvale::Emberfield::UI {

// What Model::Strength has calculated, multiplied by a running mega boost.
inline double ShownDamage(double damage) {
  return damage * TheGame().MegaBoostManager().Modificator();
}
inline double ShownModuleDamage(const Model::ModuleSaveData& module, std::int32_t level) {
  return level == 0 ? 0 : ShownDamage(TheGame().TowerManager().CalculateModuleDamage(module, level));
}
inline std::string DamageText(double damage) {
  return Model::FormatExtensions::ToBigNumberFormat(ShownDamage(damage));
}

}  // namespace Quenvale::Emberfield::UI
