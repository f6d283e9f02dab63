// How long the clans' server takes for a command, with a thousand clans of twenty players each. One thread
// answers all. Answers that have changed something also wait for the disk.

#include <benchmark/benchmark.h>

#include <filesystem>
#include <functional>

#include "application/Application.h"
#include "clans/service/clanserver/ClanCommands.h"
#include "clans/service/clanserver/FeedCommands.h"
#include "clans/service/clanserver/MemberCommands.h"
#include "libs/network/FormFields.h"
#include "libs/network/ServerAccess.h"
#include "libs/text/DateUtils.h"
#include "server/Module.h"
#include "server/clans/ClanRecords.h"
#include "server/clans/ClanScores.h"

namespace Quenvale::HomeServer {
namespace {

namespace Commands = Clans::Commands;

constexpr std::int64_t kNow = 1700000000;
const Commands::GetTimeTop kTop{"all_time", 1, "", ""};

// Player 7 leads clan 7, and so on. The players have also gained something today and this week.
constexpr const char* kCrowd = R"(
  CREATE TEMP TABLE numbers AS WITH RECURSIVE n(i) AS (SELECT 1 UNION ALL SELECT i + 1 FROM n WHERE i < 20000)
    SELECT i, i * 7919 % 20011 AS score, char(97 + i % 26) || char(97 + i % 11) AS country FROM n;
  INSERT INTO players (player_id, time, country, score) SELECT i, 1600000000, country, score FROM numbers;
  INSERT INTO private_keys SELECT i, 'key' FROM numbers;
  INSERT INTO clans (tag, title, search, description, icon, country, is_public, join_requirement, created)
    SELECT printf('T%05d', i), 'Clan ' || i, 'clan ' || i, 'We', '{"t":0,"id":1}', country, i % 3 > 0, i % 20 * 100,
      1600000000 FROM numbers WHERE i <= 1000;
  INSERT INTO clan_users (player_id, clan_id, role) SELECT i, (i - 1) % 1000 + 1, iif(i > 1000, 1, 3) FROM numbers;
  INSERT INTO standings SELECT 'all_time', 0, i, country, 0, score FROM numbers;
  INSERT INTO standings SELECT 'daily', 1699920000, i, country, 0, score % 100 FROM numbers;
  INSERT INTO standings SELECT 'weekly', 1699920000, i, country, 0, score % 500 FROM numbers;
  INSERT INTO clan_feed (clan_id, date, type, player_id, info)
    SELECT i % 1000 + 1, 1699990000, 311, i, '{"message":"Hello"}' FROM numbers;
)";

class CrowdedServer {
 public:
  explicit CrowdedServer(bool isEmpty = false) {
    for (const Module* module : Module::All()) database.Run(std::string(module->tables));
    if (isEmpty) return;
    Transaction transaction(database);
    database.Rows("SELECT 1");
    database.Run(kCrowd);
    Engine::Json clans = Engine::Json::Array();
    for (int i = 1; i <= 1000; ++i) clans.Add(i);
    SumUpClans({{}, kNow, database, setup}, clans);
    transaction.Keep();
  }

  template <class Command>
  void Ask(const Command& command, std::int64_t time = kNow) {
    Call call{.path = "/clans/" + std::string(Command::kName)};
    const Engine::Json form = GameCore::Networking::FormOf(
        {.secret = setup.keys.clanSecret, .playerKey = "key"}, Engine::ToJson(command), command.Signed());
    for (const auto& [name, text] : GameCore::Networking::ToFormFields(form))
      call.fields.emplace_back(name, *text);
    Transaction transaction(database);
    benchmark::DoNotOptimize(Module::Find(call.path)({call, time, database, setup}).response.Text());
    transaction.Keep();
  }

  const Engine::Application application{Engine::Options{.headless = true}};  // FormOf asks it for its version
  Setup setup{.dataFolder = EmptyDataFolder()};
  Database database{setup.dataFolder / "server.db"};

 private:
  static std::filesystem::path EmptyDataFolder() {
    const auto folder = std::filesystem::read_symlink("/proc/self/exe").parent_path() / "clans_data";
    std::filesystem::remove_all(folder);
    std::filesystem::create_directories(folder);
    return folder;
  }
};

template <class Command>
void AskCrowdedServer(benchmark::State& state, const Command& command) {
  CrowdedServer server;
  for (auto _ : state) server.Ask(command);
}

const auto registerAll = [] {
  const auto add = [](const char* name, const auto& command) {
    benchmark::RegisterBenchmark(name, [command](auto& state) {
      AskCrowdedServer(state, command);
    })->Unit(benchmark::kMicrosecond);
  };
  add("Clans/Nothing", Commands::GetClanShortDataByPlayerIds{{"none"}});
  add("Clans/View", Commands::GetClan{"500"});
  add("Clans/TopOfAllTime", Commands::GetTimeTop{"all_time", 1, "500", ""});
  add("Clans/TopOfTheWeek", Commands::GetTimeTop{"weekly", 50, "500", ""});
  add("Clans/Search", Commands::SearchClan{.Search = "an 5"});
  add("Clans/Recommended", Commands::GetRecommendedClans{"aa", "5", 1000, ""});
  add("Clans/Feed", Commands::GetTimeline{"500", "500", 1, {}});
  add("Clans/Score", Commands::UpdateScore{"500", "500", 5, 0, 0, {}});
  return 0;
}();

// Measures the first command of a player who is alone with residents (made-up players), or one `days` later.
template <class Command>
void AskLonelyServer(benchmark::State& state, const Command& command, bool isFirst, int days,
                     const std::function<void(CrowdedServer&)>& prepare = {}) {
  for (auto _ : state) {
    state.PauseTiming();
    auto server = std::make_unique<CrowdedServer>(true);
    server->setup.assetFolder =
        std::filesystem::read_symlink("/proc/self/exe").parent_path() / "../assets/server";
    server->database.Run(
        "INSERT INTO players (player_id, time, country) VALUES ('1', 1600000000, 'de');"
        "INSERT INTO private_keys VALUES ('1', 'key')");
    if (!isFirst) server->Ask(kTop);
    if (prepare) prepare(*server);
    state.ResumeTiming();
    server->Ask(command, kNow + std::int64_t{days} * GameCore::DateUtils::SecondsInDay);
    state.PauseTiming();
    server.reset();
    state.ResumeTiming();
  }
}

void PeopleTheServer(benchmark::State& state) {
  AskLonelyServer(state, kTop, true, 0);
}
BENCHMARK(PeopleTheServer)->Unit(benchmark::kMillisecond);

void ComeBackAfterADay(benchmark::State& state) {
  AskLonelyServer(state, kTop, false, 1);
}
BENCHMARK(ComeBackAfterADay)->Unit(benchmark::kMillisecond);

// The player has founded a clan, which nobody had joined yet.
void ComeBackAfterAYear(benchmark::State& state) {
  AskLonelyServer(state, kTop, false, GameCore::DateUtils::DaysInYear, [](CrowdedServer& server) {
    FoundClan({{}, kNow, server.database, server.setup},
              {.adminId = "1", .Title = "Embers", .Country = "de"});
  });
}
BENCHMARK(ComeBackAfterAYear)->Unit(benchmark::kMillisecond);

// Looks at one of the largest clans.
void LookAtPeople(benchmark::State& state) {
  AskLonelyServer(state, Commands::GetClan{"4"}, false, 0);
}
BENCHMARK(LookAtPeople)->Unit(benchmark::kMillisecond);

void ComeToPeople(benchmark::State& state) {
  AskLonelyServer(state, Commands::JoinToClan{.PlayerId = "1", .ClanId = "5", .Score = 10}, false, 0);
}
BENCHMARK(ComeToPeople)->Unit(benchmark::kMillisecond);

}  // namespace
}  // namespace Quenvale::HomeServer
