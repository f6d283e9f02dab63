/*
 * Declares a service that covers store events and the player's profile as well as plain events.
 * Events are handed over as they come, while profile changes pile up in one member until they are
 * reported, so a change made after a report waits for the next one.
 */
#pragma once

#include "persistence/analytics/AnalyticsService.h"
#include "persistence/analytics/outside/MetricsSdk.h"

namespace Quenvale::GameCore::Features::Analytics {

// Sends events and a profile of the player to the app metrics service.
class MetricsAnalytics final : public AnalyticsService {
 public:
  void Init(const Engine::Json& config) override;

  void SendEvent(const std::string& name, const Engine::Json& parameters) override;
  void SendEvent(const std::string& name) override;

  void ReportScreenViewEcommerceEvent(const CommerceScreenView& screenView) override;
  void ReportProductCardViewEcommerceEvent(const CommerceProduct& product,
                                           const CommerceScreenView& screenView) override;
  void ReportProductDetailsViewEcommerceEvent(const CommerceProduct& product,
                                              const CommerceReferrer& referrer) override;
  void ReportBeginCheckoutEcommerceEvent(const CommerceOrder& order) override;
  void ReportPurchaseEcommerceEvent(const CommerceOrder& order) override;

  // What the Add functions change is only sent by ReportUserProfile.
  void AddNumberToUserProfile(const std::string& key, double number) override;
  void AddStringToUserProfile(const std::string& key, const std::string& text) override;
  void AddBoolToUserProfile(const std::string& key, bool flag) override;
  void AddCounterToUserProfile(const std::string& key, double delta) override;
  void ReportUserProfile() override;
  void SetUserProfileId(const std::string& id) override;

 private:
  // Holds what the next report will send. Attributes stay in it after a report, while counters are
  // taken out. It is kept in memory only, so counters that were not reported are gone when this
  // object is.
  UserProfile userProfile;
};

}  // namespace Quenvale::GameCore::Features::Analytics
