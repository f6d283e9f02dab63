#pragma once

#include <string>

#include "data/Json.h"

namespace Host {

// A prize of the roulette in the host's documents: { "gold": 50 }, with "once": true if it can be won only
// once.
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
