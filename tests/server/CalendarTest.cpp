#include "ClanTest.h"
#include "clans/service/clanserver/EventCommands.h"

namespace Quenvale::HomeServer {
namespace {

using namespace Clans::Commands;
using Engine::Json;

class CalendarTest : public ClanTest {
 protected:
  void Hold(const std::string& rules) {
    server.WriteAsset("events.json", R"({ "events": [)" + rules + "] }");
  }

  // "TYPE FROM TO" for each event, in minutes from the start, and "(PLACE REWARD)" if there is a reward to
  // take.
  std::string Calendar() {
    const Json calendar = Response(GetEventsInfo{ada.id}, ada.key);
    std::string text;
    for (const Json& event : calendar["history"].Items()) text += LineOf(event) + "; ";
    text +=
        "now " + (calendar["current_event"].IsObject() ? LineOf(calendar["current_event"]) : "none") + ";";
    for (const Json& event : calendar["future_events"].Items()) text += " " + LineOf(event) + ";";
    return text;
  }
  std::string LineOf(const Json& event) {
    const auto minutes = [&](const char* date) {
      return " " + std::to_string((event[date].ToInt64() - 1700000000) / 60);
    };
    std::string line = event["event_type"].ToString() + minutes("start_date") + minutes("end_date");
    if (!event["got_reward"].ToBool()) {
      line += " (" + event["place"].ToString() + " " + event["additional_data"].ToString() + ")";
    }
    return line;
  }

  const Player ada = Someone("ada");
};

TEST_F(CalendarTest, ShowsWhatIsHeldAndGivesEachRewardOnce) {
  EXPECT_EQ(Calendar(), "now none;");
  Hold(R"({ "eventType": 1, "firstStart": -1200, "period": 1800, "duration": 600, "place": 2, "reward": "a" },
          { "kind": "Versus", "eventType": 0, "period": 1800, "duration": 600, "details": { "stars": [1] } },
          { "kind": "ClanBattle", "firstStart": 0, "period": 60, "duration": 60 })");
  EXPECT_EQ(Calendar(), "1 -20 -10 (2 a); now 0 0 10; 1 10 20; 1 40 50; 0 30 40; 0 60 70;");

  const Json event = Response(GetEventsInfo{ada.id}, ada.key)["history"][0];
  const std::int32_t id = event["event_id"].ToInt();
  const auto hasIt = [&](const Player& player, std::int32_t event) {
    return Does(CheckEventsReward{{event, player.id}}, player.key);
  };
  EXPECT_FALSE(hasIt(ada, id));
  EXPECT_TRUE(Does(SubmitEventsReward{{id, ada.id}}, ada.key));
  EXPECT_TRUE(Does(SubmitEventsReward{{id, ada.id}}, ada.key)) << "the first answer got lost";
  EXPECT_TRUE(hasIt(ada, id));
  EXPECT_TRUE(Calendar().starts_with("1 -20 -10; now")) << Calendar();
  const Player bob = Someone("bob");
  EXPECT_FALSE(hasIt(bob, id)) << "it is another player's";

  const std::int32_t coming = id + 1800;
  for (const std::int32_t nothing : {coming, id + 1}) {
    EXPECT_TRUE(hasIt(ada, nothing));
    EXPECT_FALSE(Does(SubmitEventsReward{{nothing, ada.id}}, ada.key));
  }
}

TEST_F(CalendarTest, HoldsNothingByAFileThatIsWrong) {
  const std::string daily = R"({ "eventType": 1, "period": 1800, "duration": 600 })";
  const std::string others[] = {
      R"({ "eventType": 2, "period": 1800 })",                                      // no duration
      R"({ "eventType": 2, "period": 60, "duration": 61 })",                        // two of them at a time
      R"({ "eventType": 2, "firstStart": 900, "period": 2400, "duration": 300 })",  // some day both run
      R"({ "eventType": 2, "firstStart": -600, "period": 1800, "duration": 601 })",
      R"({ "kind": "Feast", "period": 1800, "duration": 600 })",
      R"({ "kind": "Versus", "firstStart": 600, "period": 1800, "duration": 600, "details": {} })",  // no map
      R"({ "eventType": 2, )",
  };
  for (const std::string& other : others) {
    Hold(daily + ", " + other);
    EXPECT_EQ(Calendar(), "now none;") << other;
  }
  Hold(daily + R"(, { "eventType": 2, "firstStart": 600, "period": 3600, "duration": 1200 })");
  EXPECT_TRUE(Calendar().starts_with("now 1 0 10;")) << Calendar();
}

}  // namespace
}  // namespace Quenvale::HomeServer
