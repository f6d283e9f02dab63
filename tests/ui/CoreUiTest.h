#pragma once

#include <gtest/gtest.h>

#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "application/Application.h"
#include "canvas/ScreenPoints.h"
#include "core/host/CoreCanvasController.h"
#include "core/host/QVGCInstance.h"
#include "frame/FrameLoop.h"
#include "input/Input.h"
#include "scene/Scenes.h"
#include "scene/Template.h"
#include "support/JoinedAssets.h"
#include "ui/alerts/AlertsFeature.h"
#include "ui/backpress/BackPressFeature.h"
#include "ui/notifications/NotificationsFeature.h"
#include "ui/screens/ScreensFeature.h"

// The features that talk with the player, on the canvas of the game core.
class CoreUiTest : public testing::Test {
 protected:
  using MakeFeature = std::function<std::unique_ptr<Quenvale::GameCore::Feature>()>;

  explicit CoreUiTest(const std::vector<MakeFeature>& more = {}) {
    using namespace Quenvale::GameCore;
    Features::Alerts::AlertsFeatureConfig config;
    Engine::ReadStrictly(Engine::Json::Object({{"alertsParams", "core/alerts"}}), config, "test");
    std::vector<std::unique_ptr<Feature>> features;
    features.push_back(std::make_unique<Features::Alerts::AlertsFeature>(config));
    features.push_back(std::make_unique<Features::Notifications::NotificationsFeature>());
    features.push_back(std::make_unique<Features::BackPress::BackPressFeature>());
    features.push_back(std::make_unique<Features::Screens::ScreensFeature>(screensConfig));
    for (const auto& make : more) features.push_back(make());
    auto& core = Engine::The<QVGCInstance>();
    core.features = std::make_unique<FeatureStorage>(std::move(features));
    alerts = core.features->FindFeature<Features::Alerts::AlertsFeature>();
    notifications = core.features->FindFeature<Features::Notifications::NotificationsFeature>();
    backPress = core.features->FindFeature<Features::BackPress::BackPressFeature>();
    screens = core.features->FindFeature<Features::Screens::ScreensFeature>();
  }

  Quenvale::GameCore::FeaturesInitOptions InitOptions() const {
    Quenvale::GameCore::FeaturesInitOptions options;
    options.AlertsRoot = canvas.AlertsRoot();
    options.ScreensFeatureInitOptions = {canvas.CoreRootData(), canvas.ClansRootData(),
                                         canvas.GameRootData()};
    return options;
  }
  void StartFeatures() {
    auto& storage = *Engine::The<Quenvale::GameCore::QVGCInstance>().features;
    for (const auto& feature : storage.AllFeatures()) feature->Initialize(InitOptions(), storage, {}, {});
    notifications->Inject(*canvas.NotificationController());
    backPress->Enable();
  }

  void Pass(double seconds) {
    for (; seconds > 0.001; seconds -= 0.05) Engine::The<Engine::FrameLoop>().Frame(0.05);
  }
  void Tap(const Engine::SceneObject& object) {
    const Engine::Vector2 point = Engine::AreaOnScreen(object).Center();
    Engine::The<Engine::Input>().Press(0, point);
    Pass(0.05);
    Engine::The<Engine::Input>().Release(0, point);
    Pass(0.05);
  }
  void PressBack() {
    Engine::The<Engine::Input>().PressBack();
    Pass(0.05);
  }

  static const std::filesystem::path& Assets() {
    static const JoinedAssets assets(GAME_ASSETS, TEST_ASSETS);
    return assets.Path();
  }

  Engine::Application application{{.headless = true, .assetFolder = Assets()}};
  Quenvale::GameCore::Features::Screens::ScreensFeatureConfig screensConfig;
  Quenvale::GameCore::CoreCanvasController& canvas =
      Engine::Template("core/CoreCanvas")
          .Create(Engine::The<Engine::Scenes>().Active().Root())
          .Get<Quenvale::GameCore::CoreCanvasController>();
  Quenvale::GameCore::Features::Alerts::AlertsFeature* alerts = nullptr;
  Quenvale::GameCore::Features::Notifications::NotificationsFeature* notifications = nullptr;
  Quenvale::GameCore::Features::BackPress::BackPressFeature* backPress = nullptr;
  Quenvale::GameCore::Features::Screens::ScreensFeature* screens = nullptr;
};
