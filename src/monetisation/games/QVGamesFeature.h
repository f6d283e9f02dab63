#pragma once

#include <cstdint>
#include <map>
#include <string>
#include <vector>

#include "core/features/Feature.h"
#include "core/features/GCConfig.h"
#include "core/features/ICoreSaveable.h"
#include "monetisation/games/GameIconsLoader.h"

namespace Quenvale::GameCore::Features::CoreDefaults {
class CoreDefaultsFeature;
}

namespace Quenvale::GameCore::Features::QVGames {

struct QVGamesFeatureConfig final : FeatureConfig {
  std::string androidUrl;  // of the list of games
  std::string iOSUrl;
  std::int32_t timeoutLoadIcon = 5;  // seconds, for the list

  void Describe(Engine::Fields& field) override;
};

// Knows the maker's other games. Their list is downloaded when it is first needed, and kept for this run. An
// icon is kept over several runs, until its time to live has passed.
//
// Before you wait for OnBannersLoaded, look at DataLoaded and TryCountLeft: the event comes only once, or
// never.
class QVGamesFeature final : public Feature, public ICoreSaveable {
 public:
  static constexpr int MaxTryCount = 3;

  explicit QVGamesFeature(const QVGamesFeatureConfig& config);

  std::vector<FeatureDependencyType> DependencyMask() const override;

  // Calls `handler` once, when the list has come. Starts the download if needed.
  template <class Owner>
  void OnBannersLoaded(const Owner& owner, Block<> handler) {
    bannersLoaded.Add(owner, std::move(handler));
    TryToStartLoading();
  }
  bool DataLoaded() const { return dataLoaded; }
  bool IsNeedStartLoading() const { return !dataOnLoad && !dataLoaded; }
  bool TryCountLeft() const { return tryCount < MaxTryCount; }  // whether it is still worth waiting

  std::int32_t BannersCount() const { return static_cast<std::int32_t>(bannersData.size()); }
  BannerData& operator[](std::int32_t index) { return bannersData.at(static_cast<std::size_t>(index)); }

  void LoadBanner(const BannerData& banner, Block<Icon> onLoad, FailBlock onFail);

  std::string SaveKey() const override { return "qvgames"; }
  Engine::Json GenerateSaveData() override;
  void PrepareFromSave(const Engine::Json& saveData) override;

 protected:
  Engine::Task<> InitProcess(FeaturesInitOptions initOptions, IFeatureStorage& featureStorage) override;

 private:
  void TryToStartLoading();
  void OnGameDataLoaded(const Engine::Json& response);
  void OnGameDataLoadFailed();

  const QVGamesFeatureConfig& config;
  const CoreDefaults::CoreDefaultsFeature* core = nullptr;
  GameIconsLoader iconsLoader;
  std::map<std::int32_t, std::int64_t> bannersUpdateTime;  // when each icon was downloaded

  std::vector<BannerData> bannersData;
  Engine::Event<> bannersLoaded;
  bool dataOnLoad = false;
  bool dataLoaded = false;
  int tryCount = 0;  // that have failed
};

}  // namespace Quenvale::GameCore::Features::QVGames
