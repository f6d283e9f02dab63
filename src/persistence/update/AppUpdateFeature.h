#pragma once

#include <memory>
#include <string>
#include <vector>

#include "core/features/Feature.h"
#include "core/features/GCConfig.h"
#include "core/features/ICoreSaveable.h"
#include "core/rewards/IReward.h"
#include "libs/catalog/CatalogNamedSprite.h"
#include "persistence/update/AppUpdateNewsAlert.h"
#include "persistence/update/AppUpdater.h"
#include "scene/Color.h"

namespace Quenvale::GameCore::Features::AppUpdate {

// How the news of a new version look.
struct AppUpdateNewsView {
  CatalogSingleSprite background;
  CatalogSingleSprite gameIcon;
  Engine::Color headerColor;
  Engine::Color descriptionColor;
  Engine::Color changesColor;

  void Describe(Engine::Fields& field) {
    ENGINE_FIELDS(field, background, gameIcon, headerColor, descriptionColor, changesColor);
  }
};

struct AppUpdateFeatureConfig final : FeatureConfig {
  bool autoStartUpdate = false;  // as soon as there is a forced update
  AppUpdateNewsView appUpdateNewsViewConfig;

  void Describe(Engine::Fields& field) override {
    ENGINE_FIELDS(field, enabled, autoStartUpdate, appUpdateNewsViewConfig);
  }
};

// The parameters in "app_update_defaults.json" for the present version.
struct AppUpdateFeatureParams {
  bool ShowNewUpdateAlert = false;
  bool ShowNewUpdateAlertForNewUsers = false;
  std::string HeaderKey;
  std::string DescriptionKey;
  std::vector<std::string> ChangeKeysList;
  Engine::Json Rewards;

  void Describe(Engine::Fields& field);
};

// Shows players of an earlier version once what is new in this one. If the backend no longer accepts this
// version and there is an update, the game doesn't start: the player can only update it.
class AppUpdateFeature final : public Feature, public ICoreSaveable {
 public:
  explicit AppUpdateFeature(const AppUpdateFeatureConfig& config)
      : Feature(FeatureDependencyType::AppUpdate, "AppUpdate Feature"), config(config) {}

  std::vector<FeatureDependencyType> DependencyMask() const override;
  const Features::AppUpdate::AppUpdateNewsView& AppUpdateNewsView() const {
    return config.appUpdateNewsViewConfig;
  }

  std::string SaveKey() const override { return "Quenvale.GameCore.Features.AppUpdate.AppUpdateFeature"; }
  Engine::Json GenerateSaveData() override;
  void PrepareFromSave(const Engine::Json& saveData) override;
  void SaveNotFound() override { isNewPlayer = true; }

 protected:
  Engine::Task<> InitProcess(FeaturesInitOptions initOptions, IFeatureStorage& featureStorage) override;

 private:
  Engine::Task<bool> IsUpdateDetected();
  void OnUpdateDetected();
  void OnGameConnected();
  bool CheckBundleVersion();

  const AppUpdateFeatureConfig& config;
  AppUpdateFeatureParams params;
  AppUpdater appUpdater;
  std::string lastBundleVersion;
  std::string earlierBundleVersion;
  std::shared_ptr<AppUpdateNewsAlert> news;
  bool isNewPlayer = false;
};

}  // namespace Quenvale::GameCore::Features::AppUpdate
