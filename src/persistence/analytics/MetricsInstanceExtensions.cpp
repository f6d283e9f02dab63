#include "persistence/analytics/MetricsInstanceExtensions.h"

#include <memory>

#include "application/Application.h"
#include "persistence/analytics/MetricsEcommerceReporter.h"

namespace Quenvale::GameCore::Features::Analytics {
namespace {

struct SharedReporter {
  std::unique_ptr<MetricsEcommerceReporter> reporter;
};

MetricsEcommerceReporter& EnsureReporter(MetricsSdk& instance) {
  auto& reporter = Engine::The<SharedReporter>().reporter;
  if (!reporter) reporter = MetricsEcommerceReporterFactory::CreateReporter(instance);
  return *reporter;
}

}  // namespace

void MetricsInstanceExtensions::ReportScreenViewEcommerceEvent(MetricsSdk& instance,
                                                               const CommerceScreenView& screenView) {
  EnsureReporter(instance).ReportScreenView(screenView);
}
void MetricsInstanceExtensions::ReportProductCardViewEcommerceEvent(MetricsSdk& instance,
                                                                    const CommerceProduct& product,
                                                                    const CommerceScreenView& screenView) {
  EnsureReporter(instance).ReportProductCardView(product, screenView);
}
void MetricsInstanceExtensions::ReportProductDetailsViewEcommerceEvent(MetricsSdk& instance,
                                                                       const CommerceProduct& product,
                                                                       const CommerceReferrer& referrer) {
  EnsureReporter(instance).ReportProductDetailsView(product, referrer);
}
void MetricsInstanceExtensions::ReportBeginCheckoutEcommerceEvent(MetricsSdk& instance,
                                                                  const CommerceOrder& order) {
  EnsureReporter(instance).ReportBeginCheckout(order);
}
void MetricsInstanceExtensions::ReportPurchaseEcommerceEvent(MetricsSdk& instance,
                                                             const CommerceOrder& order) {
  EnsureReporter(instance).ReportPurchase(order);
}

}  // namespace Quenvale::GameCore::Features::Analytics
