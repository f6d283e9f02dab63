#pragma once

#include <memory>

#include "ui/alerts/Alert.h"

namespace Quenvale::GameCore {

class RewardDataContainer;  // of the bonus codes, in the backend client

namespace Features::Alerts {

// The gifts of a redeemed code.
struct BonusAlertContent {
  std::shared_ptr<const RewardDataContainer> dataContainer;  // null if it brings only currency
  bool HasOtherStuff = false;                                // rewards besides currency
};

// Shows what the player got; it is his already.
struct BonusAlert final : Alert {
  explicit BonusAlert(BonusAlertContent content) : Content(std::move(content)) {}

  BonusAlertContent Content;
};

}  // namespace Features::Alerts
}  // namespace Quenvale::GameCore
