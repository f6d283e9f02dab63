/*
 * Computes a Growth's number for one level.
 */
#include "game/model/configuration/ByLevel.h"

#include <algorithm>
#include <cmath>

namespace Quenvale::Emberfield::Model {
namespace {

const Engine::SettingsType<LevelTable> levelTableType;

double WithThreeDigits(double number) {
  if (number == 0) return 0;
  // For 1234 the unit is 10, giving 1230. Zero returned earlier because it has no logarithm.
  const double unit = std::pow(10, std::floor(std::log10(std::abs(number))) - 2);
  return std::round(number / unit) * unit;
}

}  // namespace

double Growth::At(std::int32_t level) const {
  // With first 10 and factor 1.25, level 3 gives 15.625, rounded to 15.6.
  const double number = first * std::pow(factor, level - 1) + step * (level - 1);
  return WithThreeDigits(std::min(number, highest));
}

}  // namespace Quenvale::Emberfield::Model
