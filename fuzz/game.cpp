// Starts the game's model from changed saves and balance documents, and plays for a moment. Each line of an
// input is a change: "save.save.1.data.battle.stage.number 1000000", "features.lkywhl.rll_cntr 5", or
// "balance.data.unit_lvl_cap -" to take it out. The game may refuse the save. If it doesn't, it must be able
// to play with it, and to read what it then saves. The features' panels must work with any record.

#include <algorithm>
#include <cstdio>
#include <cstdlib>
#include <filesystem>
#include <memory>
#include <optional>
#include <random>
#include <string>
#include <vector>

#include "application/Log.h"
#include "backend/ParameterReader.h"
#include "balance/Player.h"
#include "core/clock/TimeModule.h"
#include "core/features/ICoreSaveable.h"
#include "core/host/QVGC.h"
#include "core/injection/CompositionTag.h"
#include "core/injection/DInjector.h"
#include "data/Assets.h"
#include "frame/Clock.h"
#include "frame/FrameLoop.h"
#include "game/SilentViews.h"
#include "game/battle/world/EcsStartup.h"
#include "game/model/GameMediator.h"
#include "input/Input.h"
#include "persistence/save/DamagedSave.h"
#include "persistence/save/SaveFeature.h"
#include "retention/daily/DailyLoginFeature.h"
#include "support/ScratchFolder.h"
#include "text/Numbers.h"
#include "text/Unicode.h"
#include "ui/screens/ScreensFeature.h"

namespace {

using namespace Quenvale;
using namespace Quenvale::Emberfield;
using namespace Quenvale::GameCore::Features::Save;
using Engine::Json;
using Engine::The;
using GameCore::Features::Chronometer::TimeModule;

GameCore::CompositionRoot& Root() {
  return GameCore::DInjector::GetCompositionRoot(GameCore::CompositionTag::Root);
}

[[noreturn]] void Fail(const std::string& problem) {
  std::fprintf(stderr, "%s\n", problem.c_str());
  std::abort();
}

// Hands the game what a save says; nothing is written.
class LoadedSave final : public ISaveProvider {
 public:
  explicit LoadedSave(const Json& gm) { state.FromJson(gm); }

  using ISaveProvider::AddSaveable;
  void AddSaveable(Engine::Ref<ISaveable>) override {}
  void AddSaveables(const std::vector<Engine::Ref<ISaveable>>&) override {}
  void SetSaveables(const std::vector<Engine::Ref<ISaveable>>&) override {}
  std::optional<SaveData> GetSaveDataByKey(const std::string& key) const override {
    const auto found = std::ranges::find(state.loaded, key, &SaveData::key);
    return found != state.loaded.end() ? std::optional(*found) : std::nullopt;
  }
  void Unload() override {}
  void Save(SavePriority) override {}
  void TryToSave() override {}
  void WhenSaved(GameCore::Block<>) override {}
  bool RegisterSaveBlocker(const void*) override { return false; }
  bool UnregisterSaveBlocker(const void*) override { return false; }
  std::int64_t FirstLaunchTime() const override { return state.firstLaunchTime; }
  bool IsFirstLaunch() const override { return false; }
  bool LaunchedOnNewDevice() const override { return false; }
  std::int64_t PrevSessionTime() const override { return state.prevSessionTime; }
  std::int64_t SaveTime() const override { return -1; }
  float TimeBetweenSessions() const override {
    return static_cast<float>(TimeModule::TotalTime() - state.prevSessionTime);
  }
  float TimeFromLastSave() const override { return 0; }
  bool FirstTouched() const override { return true; }
  void SetFirstTouched(bool) override {}

 private:
  SaveState state;
};

// What the inputs change: the documents of a player who has a bit of everything.
Json MakeDocuments() {
  auto& game = *Root().Get<Model::IGameMediator>();
  for (const auto type : Engine::AllOf<Model::CurrencyType>()) game.CurrencyManager().AddCurrency(type, 1e6);
  for (const std::int32_t slot : {0, 1, 2, 5}) game.TowerManager().UpgradeUnit(slot, 20);
  for (const std::int32_t module : {1, 3}) game.TowerManager().UpgradeModule(module, 2);
  for (const std::int32_t relic : {1, 2, 7}) game.RelicsManager().UpgradeRelic(relic);
  for (int attempt = 0; attempt < 20; ++attempt) {
    game.ArtefactsManager().TryCreateArtefact(Model::Artefacts::ArtefactSource::Pro);
  }
  game.BoostersManager().ApplyBooster(Model::BoosterType::AutoTap);
  game.AmuletManager().ActivateAmuletPart(Model::AmuletPartType::Red, true);
  game.MegaBoostManager().SetMegaBoostActive();
  game.StoreItemManager().SetStoreItemActive();
  game.BattleManager().CompleteWave(false, -1);

  auto& daily = GameCore::QVGC::Features()->GetFeature<GameCore::Features::DailyLogin::DailyLoginFeature>();
  daily.TriggerDailyLogin(game.Configuration().GameConfig().Data.DailyLoginRepeatId);
  daily.TakeReward(1, false);

  const Json save = SaveFeatureExtensions::Save(*GameCore::QVGC::Features())->GenerateSave().Data();
  return Json::Object({{"save", save["gm"]},
                       {"features", save["ftrs"]},
                       {"balance", Engine::ReadJsonAsset("parameters/main_defaults.json")},
                       {"store", Engine::ReadJsonAsset("parameters/store_defaults.json")}});
}

const Json& Documents() {
  static const Json documents = MakeDocuments();
  return documents;
}

void Change(Json& document, std::string_view path, std::string_view value) {
  Json* place = &document;
  for (const std::string_view name : Engine::Split(path, ".")) {
    const auto index = Engine::ParseInt(name);
    if (place->IsArray() && index && *index >= 0 && *index < std::ssize(place->Items())) {
      place = &place->Item(static_cast<std::size_t>(*index));
    } else if (place->IsObject() && place->Has(name)) {
      place = &place->Member(name);
    } else {
      return;
    }
  }
  *place = Json::TryParse(value);  // missing if it isn't JSON, such as "-"
}

// The document with the changes that concern it; empty if there are none.
std::optional<Json> Changed(const std::string& name, std::string_view input) {
  std::optional<Json> document;
  for (const std::string_view line : Engine::Split(input, "\n")) {
    const auto blank = line.find(' ');
    if (blank == std::string_view::npos || !line.starts_with(name + ".")) continue;
    if (!document) document = Documents()[name];
    Change(*document, line.substr(name.size() + 1, blank - name.size() - 1), line.substr(blank + 1));
  }
  return document;
}

// The changed document if the game accepts it, otherwise the built-in one.
std::string BalanceText(const std::string& name, const std::string& file, std::string_view input) {
  const std::string builtIn = Documents()[name].Text();
  const auto changed = Changed(name, input);
  if (!changed) return builtIn;
  try {
    GameCore::ParameterReader::Check(file, changed->Text(), builtIn);
    return changed->Text();
  } catch (const std::exception&) {
    return builtIn;
  }
}

const Model::Configuration& ReadBalance(std::string_view input) {
  static std::optional<Model::Configuration> configuration;
  static std::string lastGame;
  static std::string lastStore;
  const std::string game = BalanceText("balance", "main_defaults.json", input);
  const std::string store = BalanceText("store", "store_defaults.json", input);
  if (!configuration || game != lastGame || store != lastStore) {
    configuration.emplace(*Root().Get<Model::MainConfig>(), game, store);
  }
  lastGame = game;
  lastStore = store;
  return *configuration;
}

// Keeps the last error of its lifetime. Nobody needs to read the log, so it goes to /dev/null; the sanitizers
// don't write through this stream.
class ErrorListener {
 public:
  ErrorListener() {
    static FILE* const nowhere = std::fopen("/dev/null", "w");
    stderr = nowhere;
    The<Engine::Log>().SetEnabled(true);
    The<Engine::Log>().listener = [this](Engine::LogLevel level, std::string_view tag,
                                         std::string_view message) {
      if (level == Engine::LogLevel::Error) last = std::string(tag) + ": " + std::string(message);
    };
  }
  ~ErrorListener() {
    The<Engine::Log>().listener = nullptr;
    The<Engine::Log>().SetEnabled(false);
    stderr = former;
  }

  std::string last;

 private:
  FILE* const former = stderr;
};

// As at a start: if a feature can't read its record, the others still get theirs.
void ReadFeatures(const Json& records) {
  for (const auto& feature : GameCore::QVGC::Features()->AllFeatures()) {
    auto* saveable = dynamic_cast<GameCore::ICoreSaveable*>(feature.get());
    if (!saveable) continue;
    const Json& record = records[saveable->SaveKey()];
    Engine::Guarded("features", [&] {
      record.IsMissing() ? saveable->SaveableSaveNotFound() : saveable->PrepareFromSave(record);
    });
  }
}

// Opens the panels that show what the features have read.
void OpenPanels() {
  using namespace GameCore::Features;
  auto& screens = GameCore::QVGC::Features()->GetFeature<Screens::ScreensFeature>().CoreScreensSystem();
  const auto lookAndLeave = [] {
    for (int i = 0; i < 10; ++i) The<Engine::FrameLoop>().Frame(0.1);
    The<Engine::Input>().PressBack();
    for (int i = 0; i < 10; ++i) The<Engine::FrameLoop>().Frame(0.1);
  };
  screens.OpenDailyLoginPanel();
  lookAndLeave();
  screens.OpenFragment(Screens::CoreFragmentKind::LuckyWheel);
  lookAndLeave();
}

constexpr Temper kHasty{.name = "hasty",
                        .tapPeriod = 0.1,
                        .tapsFor = 1,
                        .lookPeriod = 0.5,
                        .buysBest = false,
                        .likes = Model::ModificatorType::TapDamage,
                        .visits = 1,
                        .visitLength = 60,
                        .presses = 50};  // he may have gold for millions of levels

// Plays for a moment. Returns what the game would save then.
Json Play(Model::GameMediator& game, bool opensPanels) {
  Root().Add<Model::IGameMediator>(&game);
  The<Engine::Scenes>().Replace("battle");
  The<Engine::FrameLoop>().Frame();
  ECS::AddSilentSpawners(game);
  The<Engine::Scenes>().Active().AddObject("Battle").Add<ECS::EcsStartup>();
  The<Engine::FrameLoop>().Frame();
  Player player(game, kHasty);  // its diary must live as long as the battle
  player.Play(2);
  if (opensPanels) OpenPanels();
  Json left = game.ToSaveData().data;
  The<Engine::Scenes>().Replace("nothing");
  The<Engine::FrameLoop>().Frame();
  ECS::EcsStartup::ResetStatic();
  return left;
}

std::unique_ptr<Model::GameMediator> Restore(LoadedSave& save, const Model::Configuration& configuration) {
  auto game = std::make_unique<Model::GameMediator>(save, configuration);
  Engine::Task<> task = game->Restore();
  task.operator co_await().await_resume();  // the task has ended; this throws its error
  return game;
}

void Start(std::string_view input) {
  const Model::Configuration& configuration = ReadBalance(input);
  const auto features = Changed("features", input);
  if (features) ReadFeatures(*features);
  LoadedSave save(Changed("save", input).value_or(Documents()["save"]));
  std::unique_ptr<Model::GameMediator> game;
  try {
    game = Restore(save, configuration);
  } catch (const DamagedSave&) {
    return;  // the game would load another save
  }
  Json left;
  std::string problem;
  {
    ErrorListener errors;
    Engine::Guarded("player", [&] { left = Json::Parse(Play(*game, features.has_value()).Text()); });
    problem = errors.last;
  }
  if (!problem.empty()) Fail("The game took the save, but can't play with it: " + problem);
  const Json record = Json::Object({{"key", "game"}, {"data", left}});
  LoadedSave next(Json::Object({{"save", Json::Array({record})}}));
  Restore(next, configuration);
  if (features) ReadFeatures(Documents()["features"]);
}

// Some value at a random place, or the number there give or take 1 (huge if negative).
std::string RandomChange(std::mt19937& random) {
  constexpr const char* kValues[] = {"-",
                                     "null",
                                     "\"\"",
                                     "[]",
                                     "{}",
                                     "true",
                                     "0",
                                     "1",
                                     "-1",
                                     "2",
                                     "1.5",
                                     "3.0",
                                     "1000000",
                                     "1000001",
                                     "2147483647",
                                     "-2147483648",
                                     "9223372036854775807",
                                     "-9223372036854775808",
                                     "1e30",
                                     "-1e30",
                                     "1.7e308",
                                     "-1.7e308",
                                     "1e-300"};
  const auto below = [&](std::size_t count) { return random() % count; };
  // Often starts in the records of managers and features, which a random walk from the top would hardly ever
  // reach.
  const std::pair<const char*, const Json*> starts[] = {
      {"", &Documents()},
      {"features", &Documents()["features"]},
      {"save.save.1.data", &Documents()["save"]["save"][1]["data"]}};
  auto [start, place] = starts[below(std::size(starts))];
  std::string path = start;
  while (place->Count() > 0 && (path.empty() || below(12) > 0)) {
    const std::size_t index = below(place->Count());
    const bool isList = place->IsArray();
    path += (path.empty() ? "" : ".") + (isList ? std::to_string(index) : place->Members()[index].first);
    place = isList ? &place->Items()[index] : &place->Members()[index].second;
  }
  if (place->IsNumber() && below(4) == 0) return path + " " + std::to_string(place->ToInt64() + 1 - below(3));
  return path + " " + kValues[below(std::size(kValues))];
}

}  // namespace

extern "C" int LLVMFuzzerInitialize(int*, char***) {
  static const ScratchFolder folder;
  std::filesystem::create_symlink("/dev/null", folder.path / "log.txt");
  new Engine::Application(
      {.headless = true, .dataFolder = folder.path, .assetFolder = GAME_ASSETS, .seed = 1});
  The<Engine::Clock>().Simulate(1700000000, 5000);
  Engine::Detach(The<Engine::Scenes>().Load("boot"));
  for (int i = 0; i < 100; ++i) The<Engine::FrameLoop>().Frame(0.1);
  Documents();
  The<Engine::Log>().SetEnabled(false);
  return 0;
}

// Only a few changes at a time: with many, the game would refuse every save.
extern "C" std::size_t LLVMFuzzerCustomMutator(std::uint8_t* data, std::size_t size, std::size_t maxSize,
                                               unsigned int seed) {
  std::mt19937 random(seed);
  std::vector<std::string> lines{RandomChange(random)};
  for (const auto line : Engine::Split({reinterpret_cast<const char*>(data), size}, "\n")) {
    if (random() % 3 == 0) lines.emplace_back(line);
  }
  std::string text;
  for (const std::string& line : lines) text += (text.empty() ? "" : "\n") + line;
  text.resize(std::min(text.size(), maxSize));
  std::ranges::copy(text, data);
  return text.size();
}

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
  Start({reinterpret_cast<const char*>(data), size});
  return 0;
}
