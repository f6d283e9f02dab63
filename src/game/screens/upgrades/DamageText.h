#pragma once

#include <string>

#include "game/model/IGameMediator.h"
#include "game/model/boosters/MegaBoostManager.h"
#include "game/model/currency/FormatExtensions.h"
#include "game/model/tower/TowerManager.h"

namespace Quenvale::Emberfield::UI {

// A damage that Model::Strength has worked out, as a screen shows it: a mega boost counts while it runs.
inline double ShownDamage(double damage) {
  return damage * TheGame().MegaBoostManager().Modificator();
}
// Of a module at some level; none before it stands.
inline double ShownModuleDamage(const Model::ModuleSaveData& module, std::int32_t level) {
  return level == 0 ? 0 : ShownDamage(TheGame().TowerManager().CalculateModuleDamage(module, level));
}
inline std::string DamageText(double damage) {
  return Model::FormatExtensions::ToBigNumberFormat(ShownDamage(damage));
}

}  // namespace Quenvale::Emberfield::UI
