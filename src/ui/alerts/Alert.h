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

// What a dialog says and what its answers lead to. Whoever wants it shown fills one in and hands it to
// AlertsFeature::AddAlert. Its handlers are kept, so they are bound to their owner.
class Alert {
 public:
  virtual ~Alert() = default;
  virtual AlertKinds Kind() const { return AlertKinds::Default; }
};

// One of the game's own, whose view comes from a factory (IAlertControllerFactory).
class GameAlert : public Alert {};

}  // namespace Quenvale::GameCore::Features::Alerts
