#include "persistence/analytics/outside/MetricsSdk.h"

#include <algorithm>

#include "application/Application.h"
#include "persistence/analytics/outside/EventJournal.h"

namespace Quenvale::GameCore::Features::Analytics {
namespace {

using Engine::Json;

constexpr std::string_view kMetricsService = "metrics";

void Report(std::string_view what, const Json& report) {
  Engine::The<EventJournal>().Write(kMetricsService, Json::Object({{std::string(what), report}}));
}

}  // namespace

void UserProfile::Apply(const Update& update) {
  const auto earlier = std::ranges::find_if(updates, [&](const Update& other) {
    return other.attributeType == update.attributeType && other.key == update.key;
  });
  if (earlier == updates.end()) return updates.push_back(update);
  const bool isCounter = update.attributeType == kCounter;
  earlier->value = isCounter ? Json(earlier->value.ToDouble() + update.value.ToDouble()) : update.value;
}

void MetricsSdk::ReportEvent(const std::string& name, const Json& parameters) {
  Engine::The<EventJournal>().WriteEvent(kMetricsService, name, parameters);
}

void MetricsSdk::ReportUserProfile(const UserProfile& profile) {
  Json report = Json::Array();
  for (const auto& [attributeType, key, value] : profile.Updates()) {
    report.Add(Json::Object({{"type", attributeType}, {"key", key}, {"value", value}}));
  }
  Report("profile", report);
}

void MetricsSdk::SetUserProfileId(const std::string& id) {
  Report("profileId", id);
}

void MetricsSdk::ReportRevenue(const MetricsRevenue& revenue) {
  const Json receipt = Json::Object({{"data", revenue.receiptData}, {"signature", revenue.receiptSignature}});
  Report("revenue", Json::Object({{"price", revenue.price},
                                  {"currency", revenue.currency},
                                  {"quantity", revenue.quantity},
                                  {"productId", revenue.productId},
                                  {"receipt", receipt},
                                  {"payload", revenue.payload}}));
}

void MetricsSdk::ReportEcommerce(const Json& event) {
  Report("ecommerce", event);
}

void MetricsSdk::ReportReferralUrl(const std::string& url) {
  Report("referralUrl", url);
}

void MetricsSdk::ReportAppOpen(const std::string& url) {
  Report("openUrl", url);
}

}  // namespace Quenvale::GameCore::Features::Analytics
