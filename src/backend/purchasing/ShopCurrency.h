#pragma once

#include <cstdint>
#include <optional>
#include <string>

#include "data/Json.h"

namespace Quenvale::GameCore {

// A currency of the shop. The analytics only get its changes with `alwaysSendAnalytics`.
class ShopCurrency {
 public:
  ShopCurrency(double value, std::string nameForAnalytics, bool alwaysSendAnalytics)
      : value(value),
        nameForAnalytics(std::move(nameForAnalytics)),
        alwaysSendAnalytics(alwaysSendAnalytics) {}

  double GetValue() const { return value; }
  std::string ToValueString(std::string_view format = "") const;

  // The new value, even below 0; empty if `amount` is negative, which changes nothing.
  std::optional<double> AddValue(double amount, const Engine::Json& additionalInformation = {});
  std::optional<double> SpendValue(double amount, const Engine::Json& additionalInformation = {});
  void ReplaceValue(double newValue, const Engine::Json& additionalInformation = {});

 private:
  double value;
  std::string nameForAnalytics;
  bool alwaysSendAnalytics;
};

}  // namespace Quenvale::GameCore
