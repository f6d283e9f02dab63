#pragma once

#include <cstdint>
#include <map>
#include <string>

#include "game/model/saving/SaveHelper.h"

namespace Quenvale::Emberfield::Model {

struct StoreState {
  bool Subscribed = false;                                // to Pro
  std::map<std::string, std::int32_t> NumberOfPurchased;  // by the name of the ShopItemType
  std::int64_t TimerEnd = 0;                              // as TimeModule::TotalTime
  // How often each booster can still be bought before it is refilled, by the item's id.
  std::map<std::string, std::int32_t> Boosters;

  void Describe(Engine::Fields& field) {
    field("subscribe", Subscribed);
    field("number_of_purchased", NumberOfPurchased);
    field("time_end_block_dice_for_subscribe", TimerEnd, SaveHelper::kSeconds);
    field("boosters", Boosters);
  }
};

}  // namespace Quenvale::Emberfield::Model
