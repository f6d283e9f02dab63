#include <gtest/gtest.h>

#include <set>
#include <string>

#include "application/Application.h"
#include "monetisation/ads/Distribution.h"

namespace Quenvale::GameCore::Features::Ads {
namespace {

// All orders of the networks that come up in many draws.
std::set<std::string> Orders(const char* priorities) {
  Distribution distribution(Engine::Json::Parse(priorities));
  std::set<std::string> orders;
  for (int draw = 0; draw < 100; ++draw) {
    std::string order;
    for (const std::string_view name : distribution.PrioritizeAds()) {
      if (!name.empty()) order += std::string(name) + " ";
    }
    orders.insert(order);
  }
  return orders;
}

TEST(DistributionTest, DrawsWhichNetworkIsTriedFirst) {
  const Engine::Application application{{.headless = true}};
  const struct {
    const char* priorities;
    std::set<std::string> orders;
  } cases[] = {
      {R"({ "applovin_max": 100, "google": -1, "huawei": null })", {"applovin_max "}},
      {R"({ "applovin_max": 10000, "huawei": 20000, "google": 9999 })", {"huawei applovin_max google "}},
      {R"({ "applovin_max": 50, "google": 100 })", {"applovin_max google ", "google applovin_max "}},
      {R"({ "applovin_max": 0, "huawei": 0, "google": 0 })", {"huawei applovin_max google "}},
      {"{}", {""}},
  };
  for (const auto& [priorities, orders] : cases) EXPECT_EQ(Orders(priorities), orders) << priorities;
}

}  // namespace
}  // namespace Quenvale::GameCore::Features::Ads
