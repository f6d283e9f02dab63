#include "backend/purchasing/ShopCurrency.h"

#include <utility>

#include "core/host/QVGC.h"
#include "core/results/Logger.h"
#include "persistence/analytics/AnalyticsFeature.h"
#include "text/NumberFormat.h"

namespace Quenvale::GameCore {
namespace {

using Features::Analytics::AnalyticsFeature;

using CurrencyEvent = void (AnalyticsFeature::*)(const std::string& name, const std::string& currentAmount,
                                                 const std::string& amount,
                                                 const Engine::Json& additionalInformation);

void Send(CurrencyEvent event, const std::string& name, double currentAmount, double amount,
          const Engine::Json& additionalInformation) {
  auto* analytics = QVGC::Features()->FindFeature<AnalyticsFeature>();
  if (!analytics) return;
  (analytics->*event)(name, Engine::FormatNumber(currentAmount, "N0"), Engine::FormatNumber(amount, "N0"),
                      additionalInformation);
}

bool IsAllowed(double amount) {
  if (amount < 0) Logger::Warning("ShopCurrency", "Negative value");
  return amount >= 0;
}

}  // namespace

std::string ShopCurrency::ToValueString(std::string_view format) const {
  return Engine::FormatNumber(value, format);
}

std::optional<double> ShopCurrency::AddValue(double amount, const Engine::Json& additionalInformation) {
  if (!IsAllowed(amount)) return std::nullopt;
  const double before = std::exchange(value, value + amount);
  if (alwaysSendAnalytics) {
    Send(&AnalyticsFeature::AddCurrency, nameForAnalytics, before, amount, additionalInformation);
  }
  return value;
}

std::optional<double> ShopCurrency::SpendValue(double amount, const Engine::Json& additionalInformation) {
  if (!IsAllowed(amount)) return std::nullopt;
  const double before = std::exchange(value, value - amount);
  if (alwaysSendAnalytics) {
    Send(&AnalyticsFeature::SpendCurrency, nameForAnalytics, before, amount, additionalInformation);
  }
  return value;
}

void ShopCurrency::ReplaceValue(double newValue, const Engine::Json& additionalInformation) {
  const double before = std::exchange(value, newValue);
  if (alwaysSendAnalytics) {
    Send(&AnalyticsFeature::ReplaceCurrency, nameForAnalytics, before, newValue, additionalInformation);
  }
}

}  // namespace Quenvale::GameCore
