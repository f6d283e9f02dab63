#include "application/Log.h"
#include "persistence/analytics/AnalyticsTest.h"
#include "persistence/analytics/CloudAnalytics.h"
#include "persistence/analytics/MetricsAnalytics.h"
#include "persistence/analytics/MetricsEcommerceDummyReporter.h"
#include "persistence/analytics/SocialNetworkAnalytics.h"
#include "persistence/analytics/SocialNetworkService.h"

namespace {

using namespace Quenvale::GameCore;
using namespace Quenvale::GameCore::Features::Analytics;

class AnalyticsServicesTest : public AnalyticsTest {};

TEST_F(AnalyticsServicesTest, MetricsRepeatsAllOfTheProfileButItsCounters) {
  MetricsAnalytics metrics;
  metrics.Init({});
  metrics.AddStringToUserProfile("graphics", "old");
  metrics.AddStringToUserProfile("graphics", "new");
  metrics.AddCounterToUserProfile("wins", 2);
  metrics.AddCounterToUserProfile("wins", 3);
  metrics.ReportUserProfile();
  metrics.AddBoolToUserProfile("pays", true);
  metrics.ReportUserProfile();
  EXPECT_EQ(
      Received(),
      (Lines{
          R"(metrics {"profile":[{"type":"customString","key":"graphics","value":"new"},{"type":"customCounter","key":"wins","value":5.0}]})",
          R"(metrics {"profile":[{"type":"customString","key":"graphics","value":"new"},{"type":"customBool","key":"pays","value":true}]})"}));
}

TEST_F(AnalyticsServicesTest, MetricsGetsOrdersWithAllThatIsKnown) {
  MetricsAnalytics metrics;
  CommerceOrder order(
      CommerceProduct("gems").WithName("Gems").WithActualPrice(4.35, "USD").WithPath({"shop", "top"}));
  order.WithReferrer(CommerceReferrer().WithType("banner").WithScreenView(
      CommerceScreenView("Main").WithPayload({{"b", "1"}, {"a", "2"}})));
  metrics.ReportPurchaseEcommerceEvent(order);
  EXPECT_EQ(
      Received(),
      (Lines{
          R"(metrics {"ecommerce":{"type":"purchase","order":{"id":"gems","items":[{"product":{"id":"gems",)"
          R"("actualPrice":{"amountMillionths":4350000,"unit":"USD"},"name":"Gems","categoriesPath":["shop","top"]},)"
          R"("price":{"amountMillionths":4350000,"unit":"USD"},"quantity":1.0,)"
          R"("referrer":{"type":"banner","screen":{"name":"Main","payload":{"b":"1","a":"2"}}}}]}}})"}));
}

TEST_F(AnalyticsServicesTest, TheDummyReporterWritesToTheLog) {
  std::string log;
  Engine::The<Engine::Log>().listener = [&](Engine::LogLevel, std::string_view, std::string_view message) {
    log += std::string(message) + "\n";
  };
  MetricsEcommerceDummyReporter reporter(Engine::The<MetricsSdk>());
  const auto gems = CommerceProduct("gems").WithActualPrice(0.99, "USD");
  reporter.ReportScreenView(CommerceScreenView("Shop").WithPath({"main", "top"}));
  reporter.ReportProductDetailsView(gems, CommerceReferrer().WithType("banner"));
  reporter.ReportPurchase(CommerceOrder(gems));
  EXPECT_EQ(log,
            "Screen view for Shop with path: main > top\n"
            "Product details view for gems from referrer banner\n"
            "Purchased gems for $0.99\n");
  Engine::The<Engine::Log>().listener = nullptr;
}

TEST_F(AnalyticsServicesTest, TranslateEvents) {
  SocialNetworkAnalytics social;
  CloudAnalytics cloud;
  const struct {
    AnalyticsService& service;
    const char* event;
    Json parameters;
    Lines received;
  } cases[] = {
      {social,
       "open_game_in_2_days",
       Json::Object({{"who", nullptr}}),
       {R"(social network {"event":"completed_registration","parameters":{"registration_method":"2 Days"}})",
        R"(social network {"event":"open_game_in_2_days","parameters":{"who":"null"}})"}},
      {social,
       "ads_view",
       Json::Object(),
       {R"(social network {"event":"level_achieved"})",
        R"(social network {"event":"ads_view","parameters":{}})"}},
      {social,
       "purchase",
       Json::Object({{"amount", "4.99"}}),
       {R"(social network {"purchase":{"amount":4.99,"currency":"USD"},"parameters":{"amount":"4.99"}})",
        R"(social network {"event":"purchase","parameters":{"amount":"4.99"}})"}},
      {cloud, "purchase", Json::Object({{"amount", "4.99"}}), {}},
      {cloud,
       "Post install",
       Json::Object({{"day", "1"}, {"session", 2}, {"sub", true}, {"more", Json::Object()}, {"n", nullptr}}),
       {R"(cloud {"event":"post_install_nimbara","parameters":{"day":"1","session":2,"n":"null"}})",
        R"(cloud {"event":"Post install","parameters":{"day":"1","session":2,"n":"null"}})"}},
  };
  for (const auto& each : cases) {
    each.service.SendEvent(each.event, each.parameters);
    EXPECT_EQ(Received(), each.received) << each.event;
  }
  EXPECT_THROW(social.SendEvent("purchase", Json::Object()), std::invalid_argument);
}

TEST_F(AnalyticsServicesTest, TheSocialNetworkStartsOnceForAllWhoWait) {
  auto& network = SocialNetworkService::Instance();
  std::string story;
  network.InitAndRun([&] {
    story += "a";
    throw std::runtime_error("of one of them");
  });
  network.InitAndRun({});
  network.InitAndRun([&] { story += "b"; });
  EXPECT_EQ(story, "");
  Frame();
  Frame();
  EXPECT_EQ(story, "ab");
  network.InitAndRun([&] { story += "c"; });
  EXPECT_EQ(story, "abc");
}

TEST_F(AnalyticsServicesTest, TheJournalKeepsTheLatestInLimitedSpace) {
  auto& journal = Engine::The<EventJournal>();
  const std::string much(100'000, 'x');
  for (int i = 0; i < 35; ++i) journal.WriteEvent("metrics", "event" + std::to_string(i) + much);
  const std::string latest = ReadJournal();
  const std::string older = Engine::ReadFile(data.path / "analytics.old.jsonl");
  EXPECT_LE(latest.size(), EventJournal::kLargestFile);
  EXPECT_LE(older.size(), EventJournal::kLargestFile);
  EXPECT_NE(latest.find("event34x"), std::string::npos);
  EXPECT_NE(older.find("event29x"), std::string::npos);
  EXPECT_EQ(Engine::ListFolder(data.path).size(), 2u + Engine::FileExists(data.path / "log.txt"));
}

}  // namespace
