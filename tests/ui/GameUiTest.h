#pragma once

#include "backend/VORNFilesFeature.h"
#include "core/clock/TimeModule.h"
#include "core/defaults/CoreDefaultsFeature.h"
#include "ui/CoreUiTest.h"

// For features that have parameters and pay through the game. A test starts the features first, then connects
// its game.
class GameUiTest : public CoreUiTest {
 protected:
  explicit GameUiTest(const std::vector<MakeFeature>& more) : CoreUiTest(WithParametersAndGame(more)) {
    Quenvale::GameCore::Features::Chronometer::TimeModule::Init(nullptr);
  }

  void Connect(Quenvale::GameCore::IGameAdapter& game) {
    features.GetFeature<Quenvale::GameCore::Features::CoreDefaults::CoreDefaultsFeature>().ConnectWithGame(
        &game, nullptr);
  }
  // Sets the game clock.
  static void SetTime(std::int64_t seconds) {
    Quenvale::GameCore::Features::Chronometer::TimeModule::Instance()->FromJson(
        Engine::Json::Object({{"tt", seconds}}));
  }

  Quenvale::GameCore::IFeatureStorage& features = *Engine::The<Quenvale::GameCore::QVGCInstance>().features;

 private:
  static std::vector<MakeFeature> WithParametersAndGame(std::vector<MakeFeature> features) {
    using namespace Quenvale::GameCore;
    static const Features::VORNFiles::VORNFilesFeatureConfig filesConfig;
    features.insert(features.begin(),
                    {[] { return std::make_unique<Features::VORNFiles::VORNFilesFeature>(filesConfig); },
                     [] {
                       return std::make_unique<Features::CoreDefaults::CoreDefaultsFeature>(
                           Features::CoreDefaults::CoreDefaultsFeatureConfig(),
                           Engine::The<QVGCInstance>().appEvents);
                     }});
    return features;
  }
};
