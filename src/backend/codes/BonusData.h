#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <utility>

#include "backend/codes/RewardDataContainer.h"

namespace Quenvale::GameCore {

// What somebody granted for a code.
struct BonusData {
  std::int64_t Currency = 0;   // hard currency
  bool HasOtherStuff = false;  // rewards besides it
  std::shared_ptr<const RewardDataContainer> DataContainer;

  BonusData() = default;
  BonusData(std::int64_t currency, std::shared_ptr<const RewardDataContainer> container, bool hasOtherStuff)
      : Currency(currency), HasOtherStuff(hasOtherStuff), DataContainer(std::move(container)) {}
  // With one reward, if there are a key and a node.
  BonusData(std::int64_t currency, const std::string& key, const Engine::Json& node, bool hasOtherStuff);

  // Whether there is something to tell the player.
  bool IsWorthShowing() const { return Currency > 0 || HasOtherStuff; }

  friend BonusData operator+(const BonusData& first, const BonusData& second);
};

}  // namespace Quenvale::GameCore
