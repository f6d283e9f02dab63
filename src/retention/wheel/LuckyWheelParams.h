#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "retention/wheel/LuckyWheelItem.h"

namespace Quenvale::GameCore::Features::LuckyWheel {

// More than the prize, for an ad.
struct IncreaseReward {
  bool CanIncrease = false;
  std::int32_t IncreaseValue = 0;  // so many times

  void Describe(Engine::Fields& field) {
    field("can_increase", CanIncrease);
    field("increase_value", IncreaseValue, Engine::AtLeast(1));
  }
};

// The wheel's rules, which the server can change. Times are seconds.
struct LuckyWheelParams {
  // Rolls can be had for ads and for hard currency. With both, there are only as many for ads as are in
  // stock.
  bool AdsRollMode = false;
  bool CurrencyRollMode = false;
  std::int32_t ConfiguredRollPrice = 0;
  std::int32_t AdditionalRollPricePerRoll = 0;
  std::int32_t AdsRollsCount = 0;  // that the stock holds
  std::int32_t AdsStartRollsCount = 0;
  std::int64_t RecoveryTime = 1;      // of one ad roll
  std::int64_t ResetTime = 0;         // from the last prize of all until they are back
  std::int32_t FixedRewardCount = 0;  // so many draws of each player follow the priorities instead of chance
  std::vector<LuckyWheel::ItemData> ItemData;
  LuckyWheel::IncreaseReward IncreaseReward;

  // Throws what is missing or wrong.
  static LuckyWheelParams Parse(const std::string& rawConfig);
  void Describe(Engine::Fields& field);
};

}  // namespace Quenvale::GameCore::Features::LuckyWheel
