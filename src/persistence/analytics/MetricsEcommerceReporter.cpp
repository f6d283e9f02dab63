#include "persistence/analytics/MetricsEcommerceReporter.h"

#include "persistence/analytics/MetricsEcommerceAndroidReporter.h"

namespace Quenvale::GameCore::Features::Analytics {

std::unique_ptr<MetricsEcommerceReporter> MetricsEcommerceReporterFactory::CreateReporter(
    MetricsSdk& instance) {
  return std::make_unique<MetricsEcommerceAndroidReporter>(instance);
}

}  // namespace Quenvale::GameCore::Features::Analytics
