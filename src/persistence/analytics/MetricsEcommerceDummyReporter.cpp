#include "persistence/analytics/MetricsEcommerceDummyReporter.h"

#include <fmt/format.h>
#include <fmt/ranges.h>

#include "core/results/Logger.h"
#include "text/Numbers.h"

namespace Quenvale::GameCore::Features::Analytics {
namespace {

void Log(const std::string& message) {
  Logger::Log("MetricsEcommerceDummyReporter", message);
}

std::string PriceOf(const CommerceOrder& order) {
  return order.Product.ActualPrice ? Engine::NumberText(order.Product.ActualPrice->Price) : "";
}

}  // namespace

void MetricsEcommerceDummyReporter::ReportScreenView(const CommerceScreenView& screenView) {
  Log(fmt::format("Screen view for {} with path: {}", screenView.Name, fmt::join(screenView.Path, " > ")));
}

void MetricsEcommerceDummyReporter::ReportProductCardView(const CommerceProduct& product,
                                                          const CommerceScreenView& screenView) {
  Log(fmt::format("Product card view for {} on screen {}", product.InAppName, screenView.Name));
}

void MetricsEcommerceDummyReporter::ReportProductDetailsView(const CommerceProduct& product,
                                                             const CommerceReferrer& referrer) {
  const std::string& from = referrer.Identifier.empty() ? referrer.Type : referrer.Identifier;
  Log(fmt::format("Product details view for {} from referrer {}", product.InAppName, from));
}

void MetricsEcommerceDummyReporter::ReportBeginCheckout(const CommerceOrder& order) {
  Log(fmt::format("Begin checkout for iap {} for ${}", order.Product.InAppName, PriceOf(order)));
}

void MetricsEcommerceDummyReporter::ReportPurchase(const CommerceOrder& order) {
  Log(fmt::format("Purchased {} for ${}", order.Product.InAppName, PriceOf(order)));
}

}  // namespace Quenvale::GameCore::Features::Analytics
