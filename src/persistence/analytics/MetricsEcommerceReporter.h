#pragma once

#include <memory>

#include "core/adapters/Commerce.h"

namespace Quenvale::GameCore::Features::Analytics {

class MetricsSdk;

// Tells the metrics service how players come to buy something.
class MetricsEcommerceReporter {
 public:
  explicit MetricsEcommerceReporter(MetricsSdk& instance) : Instance(instance) {}
  virtual ~MetricsEcommerceReporter() = default;

  virtual void ReportScreenView(const CommerceScreenView& screenView) = 0;
  virtual void ReportProductCardView(const CommerceProduct& product,
                                     const CommerceScreenView& screenView) = 0;
  virtual void ReportProductDetailsView(const CommerceProduct& product, const CommerceReferrer& referrer) = 0;
  virtual void ReportBeginCheckout(const CommerceOrder& order) = 0;
  virtual void ReportPurchase(const CommerceOrder& order) = 0;

 protected:
  MetricsSdk& Instance;
};

// Decides which reporter this build has.
struct MetricsEcommerceReporterFactory {
  static std::unique_ptr<MetricsEcommerceReporter> CreateReporter(MetricsSdk& instance);
};

}  // namespace Quenvale::GameCore::Features::Analytics
