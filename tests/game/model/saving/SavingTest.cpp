#include <gtest/gtest.h>

#include <limits>
#include <utility>

#include "application/Application.h"
#include "game/model/saving/ArtefactsState.h"
#include "game/model/saving/EnemySaveData.h"
#include "game/model/saving/RelicsState.h"
#include "game/model/saving/SaveHelper.h"
#include "game/model/saving/SaveManager.h"

namespace {

using namespace Quenvale::Emberfield::Model;
using namespace Quenvale::GameCore::Features::Save;

struct FakeSaveProvider final : ISaveProvider {
  std::optional<SaveData> record;

  using ISaveProvider::AddSaveable;
  void AddSaveable(Engine::Ref<ISaveable>) override {}
  void AddSaveables(const std::vector<Engine::Ref<ISaveable>>&) override {}
  void SetSaveables(const std::vector<Engine::Ref<ISaveable>>&) override {}
  std::optional<SaveData> GetSaveDataByKey(const std::string&) const override { return record; }
  void Unload() override {}
  void Save(SavePriority) override {}
  void TryToSave() override {}
  void WhenSaved(Quenvale::GameCore::Block<>) override {}
  bool RegisterSaveBlocker(const void*) override { return false; }
  bool UnregisterSaveBlocker(const void*) override { return false; }
  std::int64_t FirstLaunchTime() const override { return 0; }
  bool IsFirstLaunch() const override { return !record; }
  bool LaunchedOnNewDevice() const override { return false; }
  std::int64_t PrevSessionTime() const override { return -1; }
  std::int64_t SaveTime() const override { return -1; }
  float TimeBetweenSessions() const override { return 0; }
  float TimeFromLastSave() const override { return 0; }
  bool FirstTouched() const override { return false; }
  void SetFirstTouched(bool) override {}
};

struct Steps final : ISaveObserver {
  int done = 0;

  std::string Key() const override { return "tutorial_state"; }
  void ReadSave(const Engine::Json& data) override { done = data["done"].ToInt(-1); }
  Engine::Json CreateSave() override { return Engine::Json::Object({{"done", done}}); }
};

struct SaveManagerTest : testing::Test {
  using Manager = Quenvale::Emberfield::Model::SaveManager;

  void Given(const char* record) { provider.record = SaveData{"r", Engine::Json::Parse(record)}; }

  Engine::Application application;
  FakeSaveProvider provider;
};

TEST_F(SaveManagerTest, KeepsWhatNobodyWritesAnyMore) {
  Given(R"({"fst": 1700000000, "old": [1], "tutorial_state": {"done": 3}})");
  Manager manager(provider);
  Steps former, steps;
  manager.AddObserver(former);
  manager.AddObserver(steps);
  manager.RemoveObserver(former);  // `steps` has the same key, and stays
  EXPECT_EQ(steps.done, 3);
  steps.done = 4;
  EXPECT_EQ(manager.ToSaveData().data.Text(), R"({"fst":1700000000,"old":[1],"tutorial_state":{"done":4}})");
}

TEST_F(SaveManagerTest, StartsWithoutARecordButNotWithADamagedOne) {
  Manager manager(provider);
  Steps steps;
  manager.AddObserver(steps);
  EXPECT_EQ(steps.done, -1);
  EXPECT_TRUE(manager.ToSaveData().data["fst"].IsNumber());

  Given(R"({"fst": "long ago"})");
  EXPECT_ANY_THROW(Manager{provider});
  Given("[]");
  EXPECT_ANY_THROW(Manager{provider});
}

TEST(SaveHelperTest, WritesNumbersThatTheNextStartCanRead) {
  constexpr double kInfinity = std::numeric_limits<double>::infinity();
  const Engine::Json saved =
      Engine::Json::Parse(SaveHelper::Write(EnemySaveData{7, {-kInfinity, kInfinity}}).Text());
  EnemySaveData read;
  SaveHelper::Read(saved, read, "enemy");
  EXPECT_EQ(read.Health.MaxHp, std::numeric_limits<double>::max());
  EXPECT_EQ(read.Health.Hp, -std::numeric_limits<double>::max());
}

TEST(SaveHelperTest, WritesNothingThatItWouldRefuse) {
  ArtefactSaveData read, artefact{.Level = 1'000'000};
  SaveHelper::Read(SaveHelper::Write(artefact), read, "artefact");
  ++artefact.Level;
  SaveHelper::Read(SaveHelper::Write(artefact), read, "artefact");
  EXPECT_EQ(read.Level, 1'000'000);
  EXPECT_THROW(SaveHelper::Read(Engine::Json::Object({{"level", artefact.Level}}), read, "artefact"),
               DamagedSave);
}

// Saves count relic levels as earlier versions did: five of them are two levels now.
TEST(RelicsStateTest, TakesLevelsOfEarlierVersionsOverOnce) {
  const std::pair<std::int32_t, std::int32_t> cases[] = {{0, 0}, {1, 1}, {2, 2},  {4, 2},
                                                         {5, 2}, {6, 3}, {10, 4}, {80, 32}};
  for (const auto& [saved, level] : cases) {
    RelicSaveData relic;
    SaveHelper::Read(Engine::Json::Object({{"id", 1}, {"level", saved}}), relic, "relic");
    EXPECT_EQ(relic.Level, level) << saved;
  }
  for (std::int32_t level = 0; level <= 100; ++level) {
    RelicSaveData again;
    SaveHelper::Read(SaveHelper::Write(RelicSaveData{.Level = level}), again, "relic");
    EXPECT_EQ(again.Level, level);
  }
}

TEST(SaveHelperTest, ReadsOtherVersionsButNoDamage) {
  ArtefactsState state;
  SaveHelper::Read(Engine::Json::Parse(R"({"artefacts": [], "from_the_future": 1})"), state, "artefacts");
  EXPECT_EQ(state.FreeForgeTime, -999999);
  EXPECT_ANY_THROW(SaveHelper::Read(Engine::Json::Parse(R"({"artefacts": 5})"), state, "artefacts"));
}

}  // namespace
