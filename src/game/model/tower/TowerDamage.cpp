#include "game/model/tower/TowerDamage.h"

namespace Quenvale::Emberfield::Model::TowerDamage {

double OfTap(const TapConfig& config, std::int32_t level) {
  if (level < 0) return config.BaseDamage;
  double multiplier = 1;
  for (const TapProgressData& step : config.Progress) {
    if (step.Level <= level) multiplier *= step.Multiplier;
  }
  return multiplier * config.BaseDamage * level;
}

}  // namespace Quenvale::Emberfield::Model::TowerDamage
