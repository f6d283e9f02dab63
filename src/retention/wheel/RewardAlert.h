#pragma once

#include <utility>

#include "retention/wheel/LuckyWheelItem.h"
#include "ui/alerts/Alert.h"

namespace Quenvale::GameCore::Features::LuckyWheel {

// Shows what the player has won, and stays until he takes it.
struct RewardAlert final : Alerts::Alert {
  explicit RewardAlert(LuckyWheel::LuckyWheelItem item) : LuckyWheelItem(std::move(item)) {}
  Alerts::AlertKinds Kind() const override { return Alerts::AlertKinds::Prize; }

  LuckyWheel::LuckyWheelItem LuckyWheelItem;
};

}  // namespace Quenvale::GameCore::Features::LuckyWheel
