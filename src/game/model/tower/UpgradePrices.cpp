#include "game/model/tower/UpgradePrices.h"

#include <algorithm>
#include <cmath>

#include "core/results/Logger.h"

namespace Quenvale::Emberfield::Model::UpgradePrices {
namespace {

double PriceOf(std::int32_t level, double basePrice, const std::vector<UpgradePriceData>& upgradePriceData) {
  double price = basePrice;
  const UpgradePriceData* reached = nullptr;
  std::int32_t start = 0;
  for (const UpgradePriceData& stretch : upgradePriceData) {
    if (stretch.spikeLevel > level) {
      price *= std::pow(double{stretch.multiplier}, std::max(level - start, 0));
      break;
    }
    // After a spike, the price goes on from that of two levels before it.
    price *= std::pow(double{stretch.multiplier}, std::max(stretch.spikeLevel - start - 2, 0));
    start = stretch.spikeLevel;
    reached = &stretch;
  }
  if (reached && reached->spikeLevel == level) price *= reached->spikeMultiplier;
  return price;
}

double TapPriceOf(std::int32_t level, double basePrice, double multiplier) {
  return basePrice * std::pow(multiplier, level - 1);
}

template <class PriceOfLevel>
double Sum(std::int32_t startLevel, std::int32_t endLevel, PriceOfLevel priceOf) {
  if (endLevel < 0) {
    GameCore::Logger::Error("TowerManager", "upgrade to negative level!");
    return 0;
  }
  double sum = 0;
  for (std::int32_t level = startLevel; level < endLevel; ++level) sum += priceOf(level);
  return sum;
}

template <class PriceOfLevel>
std::int32_t CountAffordable(std::int32_t startLevel, double gold, std::int32_t levelCap,
                             PriceOfLevel priceOf) {
  double sum = 0;
  for (std::int32_t level = startLevel; level < levelCap; ++level) {
    sum += priceOf(level);
    if (sum > gold) return std::max(level - startLevel, 1);
  }
  return levelCap - startLevel;
}

}  // namespace

double CalculateUpgradePrice(double basePrice, const std::vector<UpgradePriceData>& upgradePriceData,
                             std::int32_t startLevel, std::int32_t endLevel) {
  return Sum(startLevel, endLevel,
             [&](std::int32_t level) { return PriceOf(level, basePrice, upgradePriceData); });
}

double CalculateTapUpgradePrice(double basePrice, double multiplier, std::int32_t startLevel,
                                std::int32_t endLevel) {
  return Sum(startLevel, endLevel,
             [&](std::int32_t level) { return TapPriceOf(level, basePrice, multiplier); });
}

double CalculateModuleUpgradePrice(const ModuleData& moduleData, std::int32_t startLevel,
                                   std::int32_t endLevel) {
  return Sum(startLevel, endLevel, [&](std::int32_t level) { return moduleData.GetModulePrice(level); });
}

double CalculateModuleUpgradeHardPrice(const ModuleData& moduleData, std::int32_t startLevel,
                                       std::int32_t endLevel) {
  return Sum(startLevel, endLevel, [&](std::int32_t level) { return moduleData.GetModuleHardPrice(level); });
}

std::int32_t CalculateMaxPossibleLevel(double basePrice, const std::vector<UpgradePriceData>& upgradePriceData,
                                       std::int32_t startLevel, double gold, std::int32_t levelCap) {
  return CountAffordable(startLevel, gold, levelCap,
                         [&](std::int32_t level) { return PriceOf(level, basePrice, upgradePriceData); });
}

std::int32_t CalculateMaxPossibleLevel(double basePrice, double multiplier, std::int32_t startLevel,
                                       double gold, std::int32_t levelCap) {
  return CountAffordable(startLevel, gold, levelCap,
                         [&](std::int32_t level) { return TapPriceOf(level, basePrice, multiplier); });
}

}  // namespace Quenvale::Emberfield::Model::UpgradePrices
