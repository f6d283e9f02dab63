#pragma once

#include <cstdint>
#include <string>

#include "data/Names.h"

namespace Quenvale::GameCore::Features::Notifications {

enum class NotificationType : std::int32_t { Positive = 0, Warning = 1, Information = 2 };
ENGINE_NAMES(NotificationType, Positive, Warning, Information)

// A toast: a short message for the player, in their language.
struct Notification {
  NotificationType type = NotificationType::Positive;
  std::string message;

  bool operator==(const Notification&) const = default;
};

}  // namespace Quenvale::GameCore::Features::Notifications
