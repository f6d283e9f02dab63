#pragma once

#include "persistence/analytics/MetricsEcommerceReporter.h"

namespace Quenvale::GameCore::Features::Analytics {

// Writes the reports to the log. No build uses it yet.
class MetricsEcommerceDummyReporter final : public MetricsEcommerceReporter {
 public:
  using MetricsEcommerceReporter::MetricsEcommerceReporter;

  void ReportScreenView(const CommerceScreenView& screenView) override;
  void ReportProductCardView(const CommerceProduct& product, const CommerceScreenView& screenView) override;
  void ReportProductDetailsView(const CommerceProduct& product, const CommerceReferrer& referrer) override;
  void ReportBeginCheckout(const CommerceOrder& order) override;
  void ReportPurchase(const CommerceOrder& order) override;
};

}  // namespace Quenvale::GameCore::Features::Analytics
