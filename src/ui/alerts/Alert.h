#pragma once

#include <cstdint>

namespace Quenvale::GameCore::Features::Alerts {

// By which alerts can be held back for a while; an alert can be of several kinds.
enum class AlertKinds : std::int32_t { None = 0, Default = 1, Badge = 2, Prize = 2 };
constexpr AlertKinds operator|(AlertKinds a, AlertKinds b) {
  return static_cast<AlertKinds>(static_cast<std::int32_t>(a) | static_cast<std::int32_t>(b));
}
constexpr bool Overlap(AlertKinds a, AlertKinds b) {
  return (static_cast<std::int32_t>(a) & static_cast<std::int32_t>(b)) != 0;
}

// The texts of a dialog, and the handlers of its answers. To show one, fill it in and hand it to
// AlertsFeature::AddAlert. The handlers are kept, so they are bound to their owner.
class Alert {
 public:
  virtual ~Alert() = default;
  virtual AlertKinds Kind() const { return AlertKinds::Default; }
};

// One of the game's own, whose view comes from a factory (IAlertControllerFactory).
class GameAlert : public Alert {};

}  // namespace Quenvale::GameCore::Features::Alerts
