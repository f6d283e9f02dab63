#pragma once

#include <cstdint>
#include <vector>

#include "game/model/configuration/ModulesConfig.h"
#include "game/model/configuration/UpgradePriceData.h"

// What it costs to get from startLevel to endLevel.
namespace Quenvale::Emberfield::Model::UpgradePrices {

// CalculateUpgradePrice is for heroes and skills.
double CalculateUpgradePrice(double basePrice, const std::vector<UpgradePriceData>& upgradePriceData,
                             std::int32_t startLevel, std::int32_t endLevel);
double CalculateTapUpgradePrice(double basePrice, double multiplier, std::int32_t startLevel,
                                std::int32_t endLevel);
double CalculateModuleUpgradePrice(const ModuleData& moduleData, std::int32_t startLevel,
                                   std::int32_t endLevel);
double CalculateModuleUpgradeHardPrice(const ModuleData& moduleData, std::int32_t startLevel,
                                       std::int32_t endLevel);

// How many levels the gold pays at once, up to the cap. 1 if it does not even pay the next.
std::int32_t CalculateMaxPossibleLevel(double basePrice, const std::vector<UpgradePriceData>& upgradePriceData,
                                       std::int32_t startLevel, double gold, std::int32_t levelCap);
std::int32_t CalculateMaxPossibleLevel(double basePrice, double multiplier, std::int32_t startLevel,
                                       double gold, std::int32_t levelCap);

}  // namespace Quenvale::Emberfield::Model::UpgradePrices
