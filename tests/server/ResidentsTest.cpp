#include <limits>
#include <set>

#include "ClanTest.h"
#include "server/Database.h"
#include "server/SharedFolder.h"
#include "text/Unicode.h"

namespace Quenvale::HomeServer {
namespace {

using Engine::Json;
namespace Commands = Clans::Commands;

std::string ShippedResidents() {
  return Engine::ReadFile(GAME_ASSETS "/server/residents.json");
}

class ResidentsTest : public ClanTest {
 protected:
  ResidentsTest() { server.WriteAsset("residents.json", ShippedResidents()); }

  static void Pass(double seconds) { Engine::The<Engine::Clock>().Skip(seconds); }

  Json Recommended(const Player& player, const std::string& country) {
    return Response(
        Commands::GetRecommendedClans{.Country = country, .PlayerId = player.id, .Score = 30})["clans"];
  }
  Json Top(const Player& player, const std::string& country = {}) {
    Engine::HttpFields fields{{"player_id", player.id}, {"type", "all_time"}};
    if (!country.empty()) fields.emplace_back("country", country);
    return AskSigned("top/get-timed-top", player.id + player.key, fields)["response"];
  }
  std::string ClosedClan(const std::string& country) {
    const Json found = Response(Commands::SearchClan{.Country = country});
    for (const Json& clan : found["clans"].Items()) {
      if (!clan["is_public"].ToBool()) return clan["id"].ToString();
    }
    return "";
  }
  std::int64_t MembersOf(const std::string& clan) {
    return Response(Commands::GetClan{clan})["clan"]["amount_users"].ToInt64();
  }

  // The deeds of residents, players made up by the server, without the random ids of others.
  static std::vector<std::string> DeedsAt(const StartedServer& place) {
    Database database(place.setup.dataFolder / "server.db");
    std::vector<std::string> deeds;
    for (const char* statement :
         {"SELECT * FROM residents",
          "SELECT player_id, score, data FROM players JOIN residents USING (player_id)",
          "SELECT * FROM visits JOIN residents USING (player_id)", "SELECT * FROM clan_standings",
          "SELECT id, amount_users, old_place FROM clans",
          "SELECT clan_id, date, type, info, iif(player_id IN (SELECT player_id FROM residents), player_id, "
          "'') "
          "FROM clan_feed ORDER BY clan_id, id"}) {
      for (const Json& row : database.Rows(statement)) deeds.push_back(row.Text());
    }
    return deeds;
  }
};

TEST_F(ResidentsTest, WaitForWhoPlaysAlone) {
  const Player player = Someone("me", "30", "de");
  const Json clans = Recommended(player, "de");
  ASSERT_EQ(clans.Count(), 10u);
  EXPECT_EQ(clans[0]["country"].ToString(), "de");
  EXPECT_GT(Top(player)["player_stat"]["place"].ToInt(), 100);
  const int place = Top(player, "de")["player_stat"]["place"].ToInt();
  Update(player, "80");
  EXPECT_LT(Top(player, "de")["player_stat"]["place"].ToInt(), place);

  const std::string clan = clans[0]["id"].ToString();
  ASSERT_TRUE(Join(player, clan, 80));
  Pass(180);
  const Json feed = Feed(player, clan);
  EXPECT_NE(feed["sticked"]["info"]["message"].ToString(), "") << "the leader's word";
  const Json& entries = feed["timeline"];
  ASSERT_EQ(entries.Count(), 20u) << "there has been talk before";
  EXPECT_EQ(entries[0]["type"].ToInt(), 311) << "a welcome";
  EXPECT_EQ(entries[1]["player_id"].ToString(), player.id) << entries.Text();
}

TEST_F(ResidentsTest, AreLedByTheirBest) {
  Recommended(Someone("me", "30", "de"), "de");
  Database database(server.setup.dataFolder / "server.db");
  const std::vector<Json> clans = database.Rows(
      "SELECT max(first_score) AS best, max(iif(role = 3, first_score, 0)) AS founders FROM residents "
      "JOIN clan_users USING (player_id) GROUP BY clan_id");
  EXPECT_GT(clans.size(), 20u);
  for (const Json& clan : clans) EXPECT_EQ(clan["founders"].ToDouble(), clan["best"].ToDouble());
}

TEST_F(ResidentsTest, DoTheSameHoweverOftenSomebodyAsks) {
  StartedServer other;
  other.WriteAsset("residents.json", ShippedResidents());
  struct Place {
    const StartedServer& server;
    Player chief = {};
    Player guest = {};
    std::string clan = {};
    std::string closed = {};
  } places[] = {{server}, {other}};
  for (Place& place : places) {
    place.server.Connect();
    place.chief = Someone("chief", "40", "kz");
    place.guest = Someone("guest", "900", "kz");
    place.clan = Found(place.chief, "Embers", true, "kz");
    place.closed = ClosedClan("kz");
    ASSERT_TRUE(Join(place.guest, place.closed, 900));
    EXPECT_EQ(Standing(place.guest), "0 0");
  }
  const auto ask = [this](const Place& place) {
    place.server.Connect();
    Top(place.chief);
    Feed(place.chief, place.clan);
  };
  const auto pass = [&](int steps, double seconds) {
    for (int i = 0; i < steps; ++i) {
      Pass(seconds);
      ask(places[0]);
    }
  };
  pass(20, 30);
  EXPECT_EQ(Standing(places[0].guest), "0 1") << "two minutes are over";
  EXPECT_EQ(MembersOf(places[0].clan), 2) << "the first comes within ten minutes";
  pass(5, 6 * 3600);
  for (const Place& place : places) {
    place.server.Connect();
    EXPECT_TRUE(Say(place.chief, "Hello"));
    EXPECT_TRUE(Say(place.chief, "Is it warm here!"));
  }
  pass(40, 5 * 3600);
  ask(places[1]);
  const std::vector<std::string> often = DeedsAt(server);
  const std::vector<std::string> once = DeedsAt(other);
  ASSERT_EQ(often.size(), once.size());
  for (std::size_t i = 0; i < often.size(); ++i) EXPECT_EQ(often[i], once[i]);
  EXPECT_EQ(MembersOf(places[1].clan), 15) << "half full";
}

TEST_F(ResidentsTest, TalkInWhicheverCountryAPlayerChooses) {
  const Player player = Someone("me", "30", "de");
  const auto read = [&](const auto& command) { return Response(command, player.key)["messages"]; };
  EXPECT_EQ(read(Commands::GetRegionTimeline{player.id, "de"}).Count(), 20u);
  Someone("another", "30", "nz");
  EXPECT_EQ(read(Commands::GetRegionTimeline{player.id, "nz"}).Count(), 20u);

  std::int64_t later = std::numeric_limits<std::int64_t>::max();
  std::set<std::string> lines;
  int adverts = 0;
  for (int page = 1; page <= 2; ++page) {
    const Json messages = read(Commands::GetGlobalTimeline{player.id, page});
    for (const Json& message : messages.Items()) {
      EXPECT_LE(message["date"].ToInt64(), later);
      later = message["date"].ToInt64();
      const bool isAdvert = message["type"].ToInt() == 302;
      adverts += isAdvert;
      if (isAdvert) EXPECT_LT(message["message"]["amount_users"].ToInt(), 30) << "there is a free place";
      lines.insert(message["message"][isAdvert ? "text" : "message"].ToString());
    }
  }
  EXPECT_GT(adverts, 0);
  EXPECT_GT(lines.size(), 35u) << "hardly any comes twice within a day";
}

TEST_F(ResidentsTest, SayNothingTwiceWithinAMonth) {
  const Player player = Someone("me", "30", "us");
  const std::string clan = Recommended(player, "us")[0]["id"].ToString();
  ASSERT_TRUE(Join(player, clan, 30));
  for (int days = 0; days < 40; days += 5) {
    Feed(player, clan);
    PassDays(5);
  }
  Top(player);
  Database database(server.setup.dataFolder / "server.db");
  const std::vector<Json> lines = database.Rows(
      "SELECT info->>'message' AS line, count(*) AS times FROM clan_feed JOIN residents USING (player_id) "
      "WHERE line IS NOT NULL AND date > (SELECT max(date) FROM clan_feed) - 30 * 86400 GROUP BY clan_id, "
      "line");
  EXPECT_GT(lines.size(), 300u);
  for (const Json& line : lines) EXPECT_EQ(line["times"].ToInt(), 1) << line.Text();
}

TEST_F(ResidentsTest, SayNothingThatAPlayerHasHeardInHisLastClans) {
  const Player player = Someone("me", "30", "us");
  const Json others = Recommended(player, "us");
  const std::string own = Found(player, "Embers", true, "us");
  std::set<std::string> heard;
  for (const std::string& clan : {own, others[0]["id"].ToString(), others[1]["id"].ToString()}) {
    if (clan != own) ASSERT_TRUE(Join(player, clan, 30));
    ASSERT_TRUE(Say(player, "Which relic do you upgrade first?"));
    PassDays(5);
    std::set<std::string> here;
    const Json feed = Feed(player, clan);
    here.insert(feed["sticked"]["info"]["message"].ToString());
    for (const Json& entry : feed["timeline"].Items()) {
      if (entry["player_id"].ToString() != player.id) here.insert(entry["info"]["message"].ToString());
    }
    here.erase("");
    EXPECT_GT(here.size(), 5u);
    for (const std::string& line : here) EXPECT_TRUE(heard.insert(line).second) << line;
    ASSERT_TRUE(Does(Commands::LeaveClan{player.id, clan}, player.key));
  }
}

TEST_F(ResidentsTest, AnswerWhatAPlayerAsks) {
  const Player player = Someone("me", "30", "us");
  const std::string clan = Recommended(player, "us")[0]["id"].ToString();
  ASSERT_TRUE(Join(player, clan, 30));
  Pass(300);
  const Json language = Json::Parse(ShippedResidents())["languages"][0];
  const auto hasLine = [](const Json& lines, const std::string& line) {
    return std::ranges::any_of(lines.Items(), [&](const Json& known) { return known.ToString() == line; });
  };
  // A message, and "words"[0] of its answer in residents.json; "" for any of the "replies".
  const std::pair<const char*, const char*> talks[] = {
      {"Which relic do you upgrade first?", "relic*?"},
      {"how do you beat the Boss", "boss?"},
      {"I have beaten the boss", ""},
      {"Hello!", "hello"},
      {"Hello! What should I buy first?", "buy?"},
      {"All relics found! What comes after that?", "comes after?"},
      {"How many valleys are there?", "how many valleys?"},
      {"Is there cake?", "?"}};
  for (const auto& [message, word] : talks) {
    ASSERT_TRUE(Say(player, message));
    Pass(241);
    std::string answer;
    const Json feed = Feed(player, clan);
    for (const Json& entry : feed["timeline"].Items()) {
      if (entry["player_id"].ToString() == player.id) break;
      answer = entry["info"]["message"].ToString();
    }
    Json lines = language["replies"];
    for (const Json& known : language["answers"].Items()) {
      if (known["words"][0].ToString() == word) lines = known["lines"];
    }
    EXPECT_TRUE(hasLine(lines, answer)) << message << " - " << answer;
  }
}

// Residents must not stay silent until the old time is reached.
TEST_F(ResidentsTest, GoOnAfterTheClockWasSetBack) {
  const Player player = Someone("me", "900", "kz");
  const std::string clan = ClosedClan("kz");
  const Json before = Top(player);
  PassDays(300);
  Top(player);
  EXPECT_TRUE(Join(player, clan, 900));
  Pass(250);
  EXPECT_EQ(Standing(player), "0 1");
  EXPECT_TRUE(Does(Commands::LeaveClan{player.id, clan}, player.key));

  server.Stop();
  Engine::The<Engine::Clock>().Simulate(1700000000, 5000);
  server.Start();
  server.Connect();
  EXPECT_EQ(Top(player).Text(), before.Text());
  EXPECT_TRUE(Join(player, clan, 900));
  Pass(250);
  EXPECT_EQ(Standing(player), "0 1");
  EXPECT_EQ(Feed(player, clan)["timeline"][0]["type"].ToInt(), 311) << "a welcome";
}

// Residents leave a server for friends, but clans with real players stay.
TEST_F(ResidentsTest, LeaveFriendsToThemselves) {
  const std::filesystem::path alone = server.setup.dataFolder;
  const std::filesystem::path database = alone / "shared" / "server.db";
  const Player guest = Someone("guest", "30", "us");
  const std::string joined = Recommended(guest, "us")[0]["id"].ToString();
  ASSERT_TRUE(Join(guest, joined, 30));
  Engine::WriteFile(alone / "main.state", "of the host");
  SharedFolder(alone);
  EXPECT_FALSE(Engine::FileExists(database)) << "who was alone has no friends yet";
  Engine::DeleteFile(alone / "main.state");
  SharedFolder(alone);
  EXPECT_TRUE(Engine::FileExists(database)) << "he has played from elsewhere";
  Engine::DeleteFile(database);

  const Player chief = Someone("chief", "40", "us");
  const std::string founded = Found(chief, "Embers", true, "us");
  PassDays(2);
  ASSERT_GT(Feed(guest, joined)["timeline"].Count(), 2u);
  ASSERT_GT(MembersOf(founded), 1);
  Engine::WriteFile(database.string() + ".copy", "by a server that was killed");
  const std::filesystem::path shared = SharedFolder(alone);  // copies the running server's database
  EXPECT_FALSE(Engine::FileExists(database.string() + ".copy"));

  const auto serve = [&] {
    server.Stop();
    server.setup.dataFolder = SharedFolder(alone);
    server.setup.hasResidents = false;
    server.Start();
    server.Connect();
  };
  serve();
  EXPECT_EQ(Top(guest)["top"].Count(), 2u);
  EXPECT_EQ(Response(Commands::SearchClan{})["clans"].Count(), 2u);
  EXPECT_EQ(Response(Commands::GetGlobalTimeline{guest.id}, guest.key)["messages"].Count(), 0u);
  EXPECT_EQ(Standing(guest), "0 3") << "the clan is his now";
  EXPECT_EQ(Standing(chief), "0 3");
  for (const std::string& clan : {joined, founded}) EXPECT_EQ(MembersOf(clan), 1);
  EXPECT_GT(Feed(guest, joined)["timeline"].Count(), 2u) << "what was said there stays";

  Update(guest, "50");
  serve();
  EXPECT_EQ(Top(guest)["player_stat"]["score"].ToInt(), 50) << "taken over once";
}

TEST(ResidentsFileTest, FitsTheScreens) {
  const Json file = Json::Parse(ShippedResidents());
  for (const Json& language : file["languages"].Items()) {
    std::size_t lines = 0;
    for (const char* list : {"welcomes", "replies", "talk"}) lines += language[list].Count();
    EXPECT_GE(lines, 50u);
    EXPECT_GE(language["worldTalk"].Count() + language["adverts"].Count(), 100u);
    std::size_t longest[2] = {};
    for (const Json& name : language["firstNames"].Items()) {
      longest[0] = std::max(longest[0], Engine::Utf16Length(name.ToString()));
    }
    for (const Json& name : language["surnames"].Items()) {
      longest[1] = std::max(longest[1], Engine::Utf16Length(name.ToString()));
    }
    EXPECT_LE(longest[0] + 1 + longest[1], 15u) << "as long as a player's name";
    for (const Json& clan : language["clans"].Items()) {
      EXPECT_LE(Engine::Utf16Length(clan["title"].ToString()), 25u) << clan.Text();
    }
  }
}

}  // namespace
}  // namespace Quenvale::HomeServer
