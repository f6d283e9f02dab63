#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "data/Json.h"

namespace Quenvale::GameCore::Features::Analytics {

// What is to be changed in what the metrics service knows of a player.
class UserProfile {
 public:
  static constexpr std::string_view kCounter = "customCounter";

  struct Update {
    std::string attributeType;  // "customString", "customNumber", "customBool" or "customCounter"
    std::string key;
    Engine::Json value;  // of a counter what it goes up by
  };

  // A later value of an attribute takes the place of the earlier one; counters add up.
  void Apply(const Update& update);
  const std::vector<Update>& Updates() const { return updates; }

 private:
  std::vector<Update> updates;
};

// Money that came in.
struct MetricsRevenue {
  double price = 0;
  std::string currency;
  int quantity = 1;
  std::string productId;
  std::string receiptData;
  std::string receiptSignature;
  std::string payload;
};

// The calls of the service for app metrics. It is not connected: they go to the journal.
class MetricsSdk {
 public:
  void ReportEvent(const std::string& name, const Engine::Json& parameters = {});
  void ReportUserProfile(const UserProfile& profile);
  void SetUserProfileId(const std::string& id);
  void ReportRevenue(const MetricsRevenue& revenue);
  void ReportEcommerce(const Engine::Json& event);
  // Links that led the player to the game, and that opened it.
  void ReportReferralUrl(const std::string& url);
  void ReportAppOpen(const std::string& url);
};

}  // namespace Quenvale::GameCore::Features::Analytics
