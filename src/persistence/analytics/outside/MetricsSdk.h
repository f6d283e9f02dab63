#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "data/Json.h"

namespace Quenvale::GameCore::Features::Analytics {

// Changes to the profile that the metrics service keeps of a player.
class UserProfile {
 public:
  static constexpr std::string_view kCounter = "customCounter";

  struct Update {
    std::string attributeType;  // "customString", "customNumber", "customBool" or "customCounter"
    std::string key;
    Engine::Json value;  // for a counter: how much is added to it
  };

  // A later value of an attribute takes the place of the earlier one; counters add up.
  void Apply(const Update& update);
  const std::vector<Update>& Updates() const { return updates; }

 private:
  std::vector<Update> updates;
};

struct MetricsRevenue {
  double price = 0;
  std::string currency;
  int quantity = 1;
  std::string productId;
  std::string receiptData;
  std::string receiptSignature;
  std::string payload;
};

// Stands for the SDK of the app metrics service, which isn't connected yet: all calls go to the EventJournal.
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
