#pragma once

#include <memory>

#include "ui/alerts/Alert.h"

namespace Quenvale::GameCore {

class RewardDataContainer;  // of the bonus codes, in the backend client

namespace Features::Alerts {

// The goods of a bonus code or a purchase.
struct BonusAlertContent {
  std::shared_ptr<const RewardDataContainer> dataContainer;  // may be null
  bool HasOtherStuff = false;                                // rewards besides currency
};

// Shows what the player got; he has it already.
struct BonusAlert final : Alert {
  explicit BonusAlert(BonusAlertContent content) : Content(std::move(content)) {}

  BonusAlertContent Content;
};

}  // namespace Features::Alerts
}  // namespace Quenvale::GameCore
