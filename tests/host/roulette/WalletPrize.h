#pragma once

#include <string>

#include "data/Json.h"

namespace Host {

// What the host's documents say of a prize of the roulette: { "gold": 50 }, and that it can be won only
// "once".
struct WalletPrize {
  explicit WalletPrize(const Engine::Json& additionalInfo)
      : currency(additionalInfo.Members().at(0).first),
        amount(additionalInfo[currency].ToDouble()),
        once(additionalInfo["once"].ToBool()) {}

  std::string currency;
  double amount;
  bool once;
};

}  // namespace Host
