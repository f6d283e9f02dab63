/*
 * Sends events to the metrics SDK at once, but gathers profile changes in userProfile until
 * ReportUserProfile sends them together. Store events go through MetricsInstanceExtensions, which
 * is given the SDK instance with each call. The player's id skips the gathered profile and goes to
 * the SDK directly.
 */
#include "persistence/analytics/MetricsAnalytics.h"

#include "application/Application.h"
#include "persistence/analytics/MetricsInstanceExtensions.h"

namespace Quenvale::GameCore::Features::Analytics {
namespace {

const Engine::SettingsType<MetricsAnalytics> metricsAnalyticsType;

MetricsSdk& Metrics() {
  return Engine::The<MetricsSdk>();
}

}  // namespace

void MetricsAnalytics::Init(const Engine::Json&) {
  // Starts from an empty profile, so changes gathered before Init are dropped unsent.
  userProfile = {};
}

void MetricsAnalytics::SendEvent(const std::string& name, const Engine::Json& parameters) {
  Metrics().ReportEvent(name, parameters);
}
void MetricsAnalytics::SendEvent(const std::string& name) {
  Metrics().ReportEvent(name);
}

void MetricsAnalytics::ReportScreenViewEcommerceEvent(const CommerceScreenView& screenView) {
  MetricsInstanceExtensions::ReportScreenViewEcommerceEvent(Metrics(), screenView);
}
void MetricsAnalytics::ReportProductCardViewEcommerceEvent(const CommerceProduct& product,
                                                           const CommerceScreenView& screenView) {
  MetricsInstanceExtensions::ReportProductCardViewEcommerceEvent(Metrics(), product, screenView);
}
void MetricsAnalytics::ReportProductDetailsViewEcommerceEvent(const CommerceProduct& product,
                                                              const CommerceReferrer& referrer) {
  MetricsInstanceExtensions::ReportProductDetailsViewEcommerceEvent(Metrics(), product, referrer);
}
void MetricsAnalytics::ReportBeginCheckoutEcommerceEvent(const CommerceOrder& order) {
  MetricsInstanceExtensions::ReportBeginCheckoutEcommerceEvent(Metrics(), order);
}
void MetricsAnalytics::ReportPurchaseEcommerceEvent(const CommerceOrder& order) {
  MetricsInstanceExtensions::ReportPurchaseEcommerceEvent(Metrics(), order);
}

void MetricsAnalytics::AddNumberToUserProfile(const std::string& key, double number) {
  userProfile.Apply({"customNumber", key, number});
}
void MetricsAnalytics::AddStringToUserProfile(const std::string& key, const std::string& text) {
  userProfile.Apply({"customString", key, text});
}
void MetricsAnalytics::AddBoolToUserProfile(const std::string& key, bool flag) {
  userProfile.Apply({"customBool", key, flag});
}
void MetricsAnalytics::AddCounterToUserProfile(const std::string& key, double delta) {
  // Uses the same constant that ReportUserProfile compares with. Under another type, the delta
  // would stay in the profile after a report and be sent again.
  userProfile.Apply({std::string(UserProfile::kCounter), key, delta});
}

// Sends attributes again with every later report, so that none can get lost. Counters would be counted twice.
void MetricsAnalytics::ReportUserProfile() {
  Metrics().ReportUserProfile(userProfile);
  // Built as a second object because the loop is still reading userProfile. With a text "lang" and
  // a counter "wins" of 2, both have just been sent and only "lang" is kept; if "wins" then grows
  // by 1, the next report carries 1, not 3.
  UserProfile next;
  for (const auto& update : userProfile.Updates()) {
    if (update.attributeType != UserProfile::kCounter) next.Apply(update);
  }
  userProfile = next;
}

void MetricsAnalytics::SetUserProfileId(const std::string& id) {
  // An empty id is sent as the text "null".
  Metrics().SetUserProfileId(id.empty() ? "null" : id);
}

}  // namespace Quenvale::GameCore::Features::Analytics
