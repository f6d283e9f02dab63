#pragma once

#include "core/results/Callbacks.h"
#include "ui/alerts/Alert.h"

namespace Quenvale::GameCore::Features::Alerts {

// Asks before hard currency is spent. Once the alert is shown, exactly one of the handlers runs, even if the
// player doesn't answer.
struct PurchaseConfirmationAlert final : Alert {
  PurchaseConfirmationAlert(double currencyAmount, Block<> successHandler, FailBlock failHandler)
      : CurrencyAmount(currencyAmount),
        SuccessHandler(std::move(successHandler)),
        FailHandler(std::move(failHandler)) {}

  double CurrencyAmount;
  Block<> SuccessHandler;
  FailBlock FailHandler;
};

}  // namespace Quenvale::GameCore::Features::Alerts
