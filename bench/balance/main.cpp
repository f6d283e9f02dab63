// The balance run: somebody plays the game for days, by its own rules and without pictures, and a table shows
// how far he has come.

#include <fmt/format.h>
#include <unistd.h>

#include <algorithm>
#include <filesystem>
#include <string_view>

#include "application/Application.h"
#include "application/Log.h"
#include "balance/Player.h"
#include "core/host/QVGC.h"
#include "core/injection/CompositionTag.h"
#include "core/injection/DInjector.h"
#include "frame/FrameLoop.h"
#include "game/SilentViews.h"
#include "game/battle/world/EcsStartup.h"
#include "game/model/battle/BattleManager.h"
#include "game/model/configuration/Configuration.h"
#include "game/model/currency/CurrencyManager.h"
#include "game/model/currency/FormatExtensions.h"
#include "game/model/relics/RelicsManager.h"
#include "persistence/save/SaveFeature.h"
#include "retention/daily/DailyLoginFeature.h"
#include "text/Numbers.h"

namespace Quenvale::Emberfield {
namespace {

using Engine::The;
using Model::FormatExtensions::ToBigNumberFormat;

constexpr double kMinute = 60;
constexpr double kHour = 60 * kMinute;
constexpr double kSession = 30 * kMinute;  // two a day
constexpr std::int32_t kDays = 60;

std::filesystem::path ProgramFolder() {
  return std::filesystem::read_symlink("/proc/self/exe").parent_path();
}
struct DataFolder {
  std::filesystem::path path = "/dev/shm/emberfield_balance" + std::to_string(getpid());

  ~DataFolder() { std::filesystem::remove_all(path); }
};

std::string TimeText(double seconds) {
  const auto whole = static_cast<std::int64_t>(seconds);
  return fmt::format("{}:{:02}:{:02}", whole / 3600, whole / 60 % 60, whole % 60);
}

// A new game as the program starts it, but with a battle that nobody sees.
Model::IGameMediator& StartGame() {
  The<Engine::Log>().SetEnabled(false);  // each reward is a line
  Engine::Detach(The<Engine::Scenes>().Load("boot"));
  // Frames in which an answer is awaited take no time.
  for (int frames = 0; frames < 600;) frames += The<Engine::FrameLoop>().SimulateFrame(1.0 / 60);
  auto& root = GameCore::DInjector::GetCompositionRoot(GameCore::CompositionTag::Root);
  auto* game = root.Get<Model::IGameMediator>();
  if (!game) throw std::runtime_error("The game did not start; ./play --headless says why");
  // Nobody comes back to this game, and a save for each purchase would take most of the run.
  auto& features = *GameCore::QVGC::Features();
  GameCore::Features::Save::SaveFeatureExtensions::Save(features)->SaveManager()->RegisterSaveBlocker(game);

  The<Engine::Scenes>().Replace("balance");
  The<Engine::FrameLoop>().Frame();
  ECS::AddSilentSpawners(*game);
  The<Engine::Scenes>().Active().AddObject("Battle").Add<ECS::EcsStartup>();
  The<Engine::FrameLoop>().Frame();
  return *game;
}

// Comes back after so many seconds, and takes the gift of the day.
void ComeBackAfter(double seconds, Model::IGameMediator& game, Player& player) {
  player.Leave(seconds);
  auto* login = GameCore::QVGC::Features()->FindFeature<GameCore::Features::DailyLogin::DailyLoginFeature>();
  if (!login) return;
  if (!login->IsDailyLoginActive() && login->CanDailyLoginTrigger()) {
    login->TriggerDailyLogin(game.Configuration().GameConfig().Data.DailyLoginRepeatId);
  }
  login->TakeReward(login->CurrentDay(), false);
}

void PrintHeader() {
  fmt::print("{:>4} {:>9} {:>6} {:>5} {:>9} {:>9} {:>10} {:>7} {:>9}  {}\n", "day", "played", "stage", "best",
             "gold", "damage/s", "purchases", "relics", "prestiges", "taps and heroes");
}

void PrintState(std::int32_t day, Model::IGameMediator& game, const Player& player) {
  std::string heroes = fmt::format("{} | ", game.TowerManager().GetTapModule().Level);
  for (const Model::TowerUnitSaveData& hero : game.TowerManager().Units()) {
    if (hero.Level == 0) continue;
    heroes += fmt::format("{}{} ", hero.Level, std::string(hero.Abilities.size(), '*'));
  }
  const auto best = std::ranges::max_element(player.Runs(), {}, &RunRecord::stage);
  std::int32_t relics = 0;
  for (const Model::RelicSaveData& relic : game.RelicsManager().Relics()) relics += relic.Level;
  fmt::print("{:>4} {:>9} {:>6} {:>5} {:>9} {:>9} {:>10} {:>7} {:>9}  {}\n", day, TimeText(player.Time()),
             game.BattleManager().StageNumber(), best->stage,
             ToBigNumberFormat(game.CurrencyManager().GetCurrencyAmount(Model::CurrencyType::Gold)),
             ToBigNumberFormat(player.Strength()), player.Purchases(), relics, player.Runs().size() - 1,
             heroes);
  std::fflush(stdout);
}

std::string TimeTo(std::int32_t stage, const RunRecord& run) {
  const auto reached = run.stages.find(stage);
  return reached == run.stages.end() ? "-" : TimeText(reached->second);
}

void PrintRuns(const std::vector<RunRecord>& runs) {
  fmt::print("\n{:>4} {:>9} {:>9} {:>6} {:>9} {:>12} {:>20}\n", "run", "began", "took", "stage", "points",
             "to stage 50", "to the last run's");
  for (std::size_t i = 0; i + 1 < runs.size(); ++i) {
    const RunRecord& run = runs[i];
    fmt::print("{:>4} {:>9} {:>9} {:>6} {:>9} {:>12} {:>20}\n", i + 1, TimeText(run.start),
               TimeText(run.end - run.start), run.stage, ToBigNumberFormat(run.points), TimeTo(50, run),
               i == 0 ? "-" : TimeTo(runs[i - 1].stage, run));
  }
}

void PlayFor(std::int32_t days, bool usesStore) {
  Model::IGameMediator& game = StartGame();
  Player player(game, usesStore);
  PrintHeader();
  for (int minute = 1; minute <= 15; ++minute) {
    player.Play(kMinute);
    PrintState(1, game, player);
  }
  fmt::print("first boss after {}, longest time without a purchase {}\n\n", TimeTo(2, player.Runs().front()),
             TimeText(player.LongestWait()));

  PrintHeader();
  player.Play(kSession - player.Time());
  for (std::int32_t day = 1; day <= days; ++day) {
    ComeBackAfter(10 * kHour, game, player);
    player.Play(kSession);
    PrintState(day, game, player);
    ComeBackAfter(13 * kHour, game, player);
    if (day < days) player.Play(kSession);
  }
  fmt::print("\nnew in the first run:");
  for (const First& first : player.Firsts()) fmt::print(" {} {},", TimeText(first.time), first.what);
  PrintRuns(player.Runs());
}

}  // namespace
}  // namespace Quenvale::Emberfield

int main(int count, char** arguments) {
  const auto days = count > 1 ? Engine::ParseInt(arguments[1]) : Quenvale::Emberfield::kDays;
  if (!days || *days < 1) {
    fmt::print(stderr, "For how many days? \"{}\" is no number of days\n", arguments[1]);
    return 1;
  }
  const bool usesStore = count < 3;
  if (!usesStore && std::string_view(arguments[2]) != "without-store") {
    fmt::print(stderr, "After the days only \"without-store\" can follow, not \"{}\"\n", arguments[2]);
    return 1;
  }
  const Quenvale::Emberfield::DataFolder folder;
  Engine::Application application({.headless = true,
                                   .dataFolder = folder.path,
                                   .assetFolder = Quenvale::Emberfield::ProgramFolder() / "../assets"});
  Quenvale::Emberfield::PlayFor(static_cast<std::int32_t>(*days), usesStore);
}
