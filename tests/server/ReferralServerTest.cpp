#include "ServerTest.h"
#include "server/Request.h"

namespace Quenvale::HomeServer {
namespace {

using Engine::Json;

class ReferralServerTest : public ServerTest {
 protected:
  int Click(const Player& player) { return Get("/invite/" + player.id).status; }

  Json AskSignedFor(const Player& player, const std::string& command, const std::string& install = {}) {
    Engine::HttpFields fields{{"player_id", player.id},
                              {"rand_key", "0a1b2c"},
                              {"key", Engine::Md5("0a1b2c" + install + player.id + keys.referralSecret)}};
    if (!install.empty()) fields.emplace_back("ids[0]", install);
    return Ask("/referral/player/" + command, fields)["response"];
  }
  // The ids of those whom he has brought, and how many clicks have led to nobody.
  std::string FriendsOf(const Player& player) {
    const Json list = AskSignedFor(player, "get-reward-list");
    std::string friends;
    for (const Json& install : list["rewarded_list"].Items())
      friends += install["installer_id"].ToString() + " ";
    return friends + "+" + std::to_string(list["clicked_list"].Count());
  }
};

TEST_F(ReferralServerTest, ALinkLeadsToThisServerAsTheClientKnowsIt) {
  const Json answer = Json::Parse(Get("/referral/player/get-link?player_id=7").body);
  EXPECT_EQ(answer["response"]["link"].ToString(), server.Get().Address() + "/invite/7");
}

TEST_F(ReferralServerTest, ANewPlayerIsTheInstallOfTheLatestClickOfTheLastDay) {
  const Player early = Create();
  const Player late = Create();
  EXPECT_EQ(Click({"1", ""}), 404) << "nobody bears this id";
  EXPECT_EQ(Click(early), 200);
  EXPECT_EQ(Click(late), 200);
  const Player first = Create();
  EXPECT_EQ(FriendsOf(early), "+1");
  EXPECT_EQ(FriendsOf(late), first.id + " +0");
  const Player second = Create();
  EXPECT_EQ(FriendsOf(early), second.id + " +0") << "a click brings one player";

  Click(late);
  PassDays(2);
  Create();
  EXPECT_EQ(FriendsOf(late), first.id + " +1") << "too late";
}

TEST_F(ReferralServerTest, KnowsWhoComesThroughAProxyByHisOwnAddress) {
  const Player player = Create();
  Await([&](auto handler) {
    const Engine::HttpFields way = {{"X-Forwarded-For", "127.0.0.1"},
                                    {"X-Forwarded-For", "127.0.0.1, 198.51.100.7"}};
    network.Get({.url = "/invite/" + player.id, .headers = way}, handler);
  });
  Create();
  EXPECT_EQ(FriendsOf(player), "+1") << "who comes from here has not clicked";
}

TEST_F(ReferralServerTest, PaysForEachInstallOnceAndOnlyHimWhoseItIs) {
  const Player owner = Create();
  const Player other = Create();
  Click(owner);
  Create();
  const std::string install =
      AskSignedFor(owner, "get-reward-list")["rewarded_list"][0]["installation_id"].ToString();
  const auto claim = [&](const Player& player) {
    const Json answer = AskSignedFor(player, "take-reward-for-list", install);
    const std::string count = answer["reward_count"].ToString();
    EXPECT_EQ(answer["out_key"].ToString(),
              Engine::Md5("0a1b2c" + keys.referralWord + player.id + count + keys.referralSecret));
    return count + " " + answer["rewards"][0]["status"].ToString();
  };
  EXPECT_EQ(claim(other), "0 ");
  EXPECT_EQ(claim(owner), "1 true");
  EXPECT_EQ(claim(owner), "0 true");
  EXPECT_EQ(Ask("/referral/player/take-reward-for-list",
                {{"player_id", owner.id}, {"ids[0]", install}, {"key", "guessed"}})["error_code"]
                .ToInt(),
            static_cast<int>(ErrorCode::WrongSignature));
}

}  // namespace
}  // namespace Quenvale::HomeServer
