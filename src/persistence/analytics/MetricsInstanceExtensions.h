#pragma once

#include "core/adapters/Commerce.h"
#include "persistence/analytics/outside/MetricsSdk.h"

namespace Quenvale::GameCore::Features::Analytics {

// Reports the player's way through the store to the metrics service.
struct MetricsInstanceExtensions {
  static void ReportScreenViewEcommerceEvent(MetricsSdk& instance, const CommerceScreenView& screenView);
  static void ReportProductCardViewEcommerceEvent(MetricsSdk& instance, const CommerceProduct& product,
                                                  const CommerceScreenView& screenView);
  static void ReportProductDetailsViewEcommerceEvent(MetricsSdk& instance, const CommerceProduct& product,
                                                     const CommerceReferrer& referrer);
  static void ReportBeginCheckoutEcommerceEvent(MetricsSdk& instance, const CommerceOrder& order);
  static void ReportPurchaseEcommerceEvent(MetricsSdk& instance, const CommerceOrder& order);
};

}  // namespace Quenvale::GameCore::Features::Analytics
