#pragma once

#include <gtest/gtest.h>

#include <filesystem>
#include <memory>
#include <string>
#include <utility>
#include <vector>

#include "application/Application.h"
#include "core/clock/ChronometerFeature.h"
#include "core/defaults/CoreDefaultsFeature.h"
#include "core/features/FeatureStorage.h"
#include "core/host/QVGCInstance.h"
#include "core/results/Logger.h"
#include "data/FileWorker.h"
#include "frame/Clock.h"
#include "frame/FrameLoop.h"
#include "network/Network.h"
#include "persistence/save/SaveFeature.h"
#include "scene/Scenes.h"
#include "support/BrokenDisk.h"
#include "ui/alerts/AlertsFeature.h"
#include "ui/localization/LocalizationFeature.h"

// A feature that notes how it got its record.
class Diary final : public Quenvale::GameCore::Feature, public Quenvale::GameCore::ICoreSaveable {
 public:
  explicit Diary(std::string key)
      : Feature(Quenvale::GameCore::FeatureDependencyType::Quests, "Diary"), key(std::move(key)) {}

  std::string story;
  Engine::Json record = "new";
  bool followsGame = false;

  std::string SaveKey() const override { return key; }
  Engine::Json GenerateSaveData() override {
    if (record == Engine::Json("broken")) throw std::runtime_error("broken diary");
    return record;
  }
  void PrepareFromSave(const Engine::Json& saveData) override {
    record = saveData;
    story += "read ";
  }
  void SaveNotFound() override { story += "no save "; }
  void SaveableSaveNotFound() override { story += "no record "; }
  bool FollowsGame() const override { return followsGame; }

 protected:
  Engine::Task<> InitProcess(Quenvale::GameCore::FeaturesInitOptions,
                             Quenvale::GameCore::IFeatureStorage&) override {
    co_return;
  }

 private:
  const std::string key;
};

// One run of the program with a very small game: all that the player can reach is a treasure.
class GameRun final : public Quenvale::GameCore::Features::Save::ISaveable {
 public:
  using SaveFeature = Quenvale::GameCore::Features::Save::SaveFeature;
  using SaveData = Quenvale::GameCore::Features::Save::SaveData;

  struct Plan {
    double time = 0;  // seconds after the first run began, on a device that was never switched off
    std::unique_ptr<Quenvale::GameCore::Features::Save::CloudSaveProvider> cloud =
        Quenvale::GameCore::Features::Save::CloudSaveProviderFactory::Create();
    std::vector<std::shared_ptr<Quenvale::GameCore::ISaveService>> services{};
    bool waits = false;   // the test calls Begin itself
    bool locked = false;  // the folder can't be read yet
    Quenvale::GameCore::Features::Save::SaveFeatureConfig config = Settings();
  };

  explicit GameRun(const std::filesystem::path& folder) : GameRun(folder, Plan()) {}
  GameRun(const std::filesystem::path& folder, Plan plan)
      : application({.headless = true, .dataFolder = folder, .assetFolder = GAME_ASSETS}),
        config(std::move(plan.config)) {
    using namespace Quenvale::GameCore;
    using namespace Quenvale::GameCore::Features;
    Engine::The<Engine::Clock>().Simulate(1700000000 + plan.time, 5000 + plan.time);
    Engine::The<CrashReporter>().Report = [this](std::string_view message) { reports += message; };

    auto& core = Engine::The<QVGCInstance>();
    std::vector<std::unique_ptr<Feature>> features;
    features.push_back(std::make_unique<Chronometer::ChronometerFeature>(clockConfig, core.appEvents));
    features.push_back(std::make_unique<CoreDefaults::CoreDefaultsFeature>(
        CoreDefaults::CoreDefaultsFeatureConfig(), core.appEvents));
    Engine::ReadStrictly(Engine::Json::Object({{"localizator", "localizator"}}), textConfig, "test");
    features.push_back(std::make_unique<Localization::LocalizationFeature>(textConfig));
    features.push_back(std::make_unique<Alerts::AlertsFeature>(Alerts::AlertsFeatureConfig()));
    features.push_back(std::make_unique<Diary>("diary"));
    features.push_back(std::make_unique<SaveFeature>(config, core.appEvents, std::move(plan.cloud)));
    core.features = std::make_unique<FeatureStorage>(std::move(features));
    feature = core.features->FindFeature<SaveFeature>();
    diary = core.features->FindFeature<Diary>();
    alerts = core.features->FindFeature<Alerts::AlertsFeature>();
    feature->SaveFailed.Add(*this, [this](std::int64_t, const std::string&) { ++failures; });

    options.SaveServices = std::move(plan.services);
    {
      const auto lock = plan.locked ? std::make_unique<UnreadableFolder>(folder) : nullptr;
      Start();
    }
    if (!plan.waits) Begin();
  }
  ~GameRun() { Engine::The<Quenvale::GameCore::QVGCInstance>().features.reset(); }

  Engine::Lifetime lifetime;

  int treasure = 0;
  std::size_t weight = 0;  // bytes that the treasure adds to the save
  int failures = 0;
  int failedStarts = 0;
  std::string reports;  // to the crash reporter
  SaveFeature* feature = nullptr;
  Quenvale::GameCore::Features::Save::ISaveProvider* saves = nullptr;
  Quenvale::GameCore::Features::Alerts::AlertsFeature* alerts = nullptr;
  Diary* diary = nullptr;

  void Start() {
    Engine::The<Quenvale::GameCore::QVGCInstance>().features->Initialize(
        options, {}, [this](std::int64_t, const std::string&) { ++failedStarts; }, host);
    Settle();
  }
  // What the host and the game do once the features are there.
  void Begin() {
    saves = feature->SaveManager();
    ASSERT_TRUE(saves) << "the save is not loaded";
    const auto record = saves->GetSaveDataByKey("treasure");
    treasure = record ? record->data["worth"].ToInt() : 0;
    saves->AddSaveable(*this);
    feature->PostInit();
  }

  // Plays frames without time until nothing is under way any more.
  void Settle() {
    auto& network = Engine::The<Engine::Network>();
    auto& files = Engine::The<Engine::FileWorker>();
    for (int idle = 0; idle < 5; ++idle) {
      if (network.HasWork()) network.WaitForWork(1);
      if (network.HasWork() || files.HasWork()) idle = 0;
      files.Finish();
      Engine::The<Engine::FrameLoop>().Frame(0);
    }
  }
  void Pass(double seconds) {
    for (; seconds > 0; seconds -= 10) {
      Engine::The<Engine::FrameLoop>().Frame(std::min(seconds, 10.0));
      feature->Tick(static_cast<float>(std::min(seconds, 10.0)));
    }
    Settle();
  }
  void Save() {
    saves->Save(Quenvale::GameCore::Features::Save::SavePriority::Default);
    Settle();
  }

  SaveData ToSaveData() override {
    return {"treasure", Engine::Json::Object({{"worth", treasure}, {"weight", std::string(weight, 'x')}})};
  }

  static Quenvale::GameCore::Features::Save::SaveFeatureConfig Settings() {
    Quenvale::GameCore::Features::Save::SaveFeatureConfig settings;
    settings.salt = "the salt of the tests";
    settings.tagSalt = "0123456789abcdef0123456789abcdef";
    settings.initVector = "0123456789abcdef";
    return settings;
  }

 private:
  class Host final : public Engine::Component {};

  Engine::Application application;
  Engine::Component& host = Engine::The<Engine::Scenes>().Active().AddObject("host").Add<Host>();
  const Quenvale::GameCore::Features::Save::SaveFeatureConfig config;
  const Quenvale::GameCore::Features::Chronometer::ChronometerFeatureConfig clockConfig;
  Quenvale::GameCore::Features::Localization::LocalizationFeatureConfig textConfig;
  Quenvale::GameCore::FeaturesInitOptions options;
};
