#include "ClanTest.h"
#include "clans/service/clanserver/ResourceCommands.h"

namespace Quenvale::HomeServer {
namespace {

using namespace Clans::Commands;
using Engine::Json;

class ClanResourcesTest : public ClanTest {
 protected:
  ClanResourcesTest() {
    server.SendParameters(
        "clans_defaults.json",
        Json::Object({{"warehouse", Json::Object({{"resource_request_common_multiplier", 0.9},
                                                  {"resource_donation_max_count", 2},
                                                  {"income_donation_forget_time", 600}})}}));
  }

  static std::string Whole(const Json& number) { return std::to_string(number.ToInt()); }
  static void Pass(double seconds) { Engine::The<Engine::Clock>().Skip(seconds); }
  bool AskFor(const Player& player, double value) {
    return Does(RequestResource{player.id, 1, 2, value}, player.key);
  }
  // "10 of 30" for each request in the feed, the newest first.
  std::string Requests() {
    std::string text;
    const Json feed = Feed(ada, clan);
    for (const Json& entry : feed["timeline"].Items()) {
      if (entry["type"].ToInt() != 305) continue;
      lastRequest = lastRequest.empty() ? entry["info"]["request_id"].ToString() : lastRequest;
      text += Whole(entry["info"]["cur_value"]) + " of " + Whole(entry["info"]["value"]) + " ";
    }
    return text;
  }
  // What the request has collected and how often the donor has given, or the code of the refusal.
  std::string Give(const Player& donor, int part = 0) {
    const Json answer = AskClans(SendResource{donor.id, lastRequest, 1, 2, 1, part}, donor.key);
    if (answer["error_code"].ToInt() != 0) return answer["error_code"].ToString();
    return Whole(answer["response"]["resource_collected"]) + " " + answer["response"]["part"].ToString();
  }
  std::size_t Told(const Player& player) {
    std::size_t gifts = 0;
    const Json requests = Response(CheckResources{player.id}, player.key)["requests"];
    for (const auto& [id, request] : requests.Members()) gifts += request["donations"].Count();
    return gifts;
  }

  const Player ada = Someone("ada");
  const Player bob = Someone("bob");
  const Player eve = Someone("eve");
  const Player stranger = Someone("stranger");
  const std::string clan = Found(ada, "Embers");
  std::string lastRequest;
};

TEST_F(ClanResourcesTest, CountGiftsOfClanMatesOnce) {
  Join(bob, clan);
  Join(eve, clan);
  EXPECT_EQ(AskClans(RequestResource{stranger.id, 1, 2, 30}, stranger.key)["error_code"].ToInt(), 99);
  EXPECT_EQ(AskClans(RequestResource{bob.id, 1, 2, 1e300}, bob.key)["error_code"].ToInt(),
            static_cast<int>(ErrorCode::WrongField));
  EXPECT_TRUE(AskFor(bob, 30));
  EXPECT_TRUE(AskFor(bob, 30)) << "the first answer was lost";
  EXPECT_EQ(Requests(), "0 of 30 ");

  EXPECT_EQ(Give(bob), "9") << "his own";
  EXPECT_EQ(Give(stranger), "9");
  EXPECT_EQ(Give(ada, 1), "13 1");
  EXPECT_EQ(Give(ada, 1), "13 1") << "the same gift again";
  EXPECT_EQ(Give(ada, 2), "26 2");
  EXPECT_EQ(Give(ada, 3), "13");
  EXPECT_EQ(Give(eve), "39 1") << "a gift counts whole";
  EXPECT_EQ(Give(eve), "9") << "full";
  EXPECT_EQ(Requests(), "39 of 30 ");

  EXPECT_EQ(Told(bob), 3u);
  std::vector<std::string> ids;
  const Json checked = Response(CheckResources{bob.id}, bob.key);
  for (const auto& [id, request] : checked["requests"].Members()) {
    for (const Json& gift : request["donations"].Items()) ids.push_back(gift["donation_id"].ToString());
  }
  EXPECT_NE(AskClans(GrabIncomingDonations{eve.id, ids}, eve.key)["error_code"].ToInt(), 0) << "not hers";
  std::vector<std::string> tooMany = ids;
  tooMany.push_back("none");
  EXPECT_NE(AskClans(GrabIncomingDonations{bob.id, tooMany}, bob.key)["error_code"].ToInt(), 0);
  Pass(601);
  EXPECT_EQ(Told(bob), 3u) << "a refused request changes nothing";
  EXPECT_TRUE(Does(GrabIncomingDonations{bob.id, ids}, bob.key));
  EXPECT_EQ(Told(bob), 3u) << "the answer may have been lost";
  Pass(601);
  EXPECT_EQ(Told(bob), 0u);
  server.Stop();
  Pass(-300);
  server.Start();
  server.Connect();
  EXPECT_EQ(Told(bob), 0u) << "the clock was set back, and his game has forgotten that it has them";
  Pass(300);

  lastRequest.clear();
  EXPECT_TRUE(AskFor(bob, 6));
  EXPECT_EQ(Requests(), "0 of 6 39 of 30 ");
  EXPECT_EQ(Give(ada, 1), "2 1");
  EXPECT_EQ(Give(ada, 2), "4 2");
  EXPECT_EQ(Give(eve), "6 1");
  EXPECT_EQ(Give(eve), "9") << "full to the last one";
  const std::string ended = lastRequest;
  Pass(61);
  EXPECT_TRUE(AskFor(bob, 6)) << "he wants the same again";
  EXPECT_EQ(Give(ada), "12");
  lastRequest.clear();
  Requests();
  EXPECT_NE(lastRequest, ended);
  Pass(86400);
  EXPECT_EQ(Give(ada), "12") << "open for a day";
}

}  // namespace
}  // namespace Quenvale::HomeServer
