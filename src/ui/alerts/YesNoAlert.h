#pragma once

#include <cstdint>
#include <string>

#include "core/results/Callbacks.h"
#include "data/Names.h"
#include "ui/alerts/Alert.h"

namespace Quenvale::GameCore::Features::Alerts {

// Decides only how the question looks.
enum class AlertType : std::int32_t { Positive = 0, Negative = 1, Destructive = 2, UserBuyBadge = 3 };
ENGINE_NAMES(AlertType, Positive, Negative, Destructive, UserBuyBadge)

// A question with two answers. The texts are keys of translations.
struct YesNoAlert final : Alert {
  YesNoAlert(AlertType type, std::string header, std::string message, std::string actionButtonText,
             std::string cancelButtonText, Block<> actionHandler, Block<> cancelHandler)
      : Type(type),
        Header(std::move(header)),
        Message(std::move(message)),
        ActionButtonText(std::move(actionButtonText)),
        CancelButtonText(std::move(cancelButtonText)),
        ActionHandler(std::move(actionHandler)),
        CancelHandler(std::move(cancelHandler)) {}

  AlertType Type;
  std::string Header;
  std::string Message;
  std::string ActionButtonText;
  std::string CancelButtonText;
  Block<> ActionHandler;
  Block<> CancelHandler;  // also for the back key
};

}  // namespace Quenvale::GameCore::Features::Alerts
