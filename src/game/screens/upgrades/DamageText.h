#pragma once

#include <string>

#include "game/model/IGameMediator.h"
#include "game/model/boosters/MegaBoostManager.h"
#include "game/model/currency/FormatExtensions.h"

namespace Quenvale::Emberfield::UI {

// A damage that the tower manager has worked out, as a screen shows it: a mega boost counts while it runs.
inline double ShownDamage(double damage) {
  return damage * TheGame().MegaBoostManager().Modificator();
}
inline std::string DamageText(double damage) {
  return Model::FormatExtensions::ToBigNumberFormat(ShownDamage(damage));
}

}  // namespace Quenvale::Emberfield::UI
