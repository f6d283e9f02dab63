#include "monetisation/games/QVGamesFeature.h"

#include <algorithm>

#include "application/Application.h"
#include "core/defaults/CoreDefaultsFeature.h"
#include "core/features/FeatureBuilder.h"
#include "core/results/DelegateUtils.h"
#include "events/Bound.h"
#include "frame/Clock.h"
#include "network/Network.h"

namespace Quenvale::GameCore::Features::QVGames {
namespace {

const FeatureBuilder qvGamesBuilder(FeatureDependencyType::QVGames, [](const GCConfig& config, IAppEvents&) {
  return BuildWhenEnabled<QVGamesFeature, QVGamesFeatureConfig>(config, "qvGames");
});

constexpr const char* kUpdateTimesKey = "bnrstmupdt";

std::int64_t Now() {
  return static_cast<std::int64_t>(Engine::The<Engine::Clock>().UnixTime());
}

// The "response" of the answer; missing if the request has failed.
Engine::Json ResponseOf(const Engine::HttpAnswer& answer) {
  const Engine::Json reply = answer.IsSuccess() ? Engine::Json::TryParse(answer.body) : Engine::Json();
  if (!reply.IsObject() || reply["error_code"].ToInt() != 0) return {};
  return reply["response"].IsObject() ? reply["response"] : Engine::Json::Object();
}

struct ServerResponseData {
  std::vector<BannerData> banners;
  void Describe(Engine::Fields& field) { ENGINE_FIELDS(field, banners); }
};

}  // namespace

void QVGamesFeatureConfig::Describe(Engine::Fields& field) {
  FeatureConfig::Describe(field);
  ENGINE_FIELDS(field, androidUrl, iOSUrl, timeoutLoadIcon);
}

QVGamesFeature::QVGamesFeature(const QVGamesFeatureConfig& config)
    : Feature(FeatureDependencyType::QVGames, "QVGames Feature"), config(config) {}

std::vector<FeatureDependencyType> QVGamesFeature::DependencyMask() const {
  return {FeatureDependencyType::CoreDefaults};
}

Engine::Task<> QVGamesFeature::InitProcess(FeaturesInitOptions, IFeatureStorage& featureStorage) {
  core = &featureStorage.GetFeature<CoreDefaults::CoreDefaultsFeature>();
  co_return;
}

void QVGamesFeature::TryToStartLoading() {
  if (!IsNeedStartLoading()) return;
  dataOnLoad = true;
  const auto read = [this](const Engine::HttpAnswer& answer) {
    const Engine::Json response = ResponseOf(answer);
    response.IsMissing() ? OnGameDataLoadFailed() : OnGameDataLoaded(response);
  };
  Engine::The<Engine::Network>().Get(
      {.url = config.androidUrl, .timeLimit = static_cast<double>(config.timeoutLoadIcon)},
      Engine::Bound(*this, read));
}

void QVGamesFeature::OnGameDataLoaded(const Engine::Json& response) {
  ServerResponseData data;
  Engine::ReadTolerantly(response, data);
  bannersData = std::move(data.banners);
  for (BannerData& banner : bannersData) banner.Validate();
  dataOnLoad = false;
  dataLoaded = true;
  bannersLoaded.Raise();
  bannersLoaded.Clear();
}

void QVGamesFeature::OnGameDataLoadFailed() {
  dataOnLoad = false;
  ++tryCount;
  if (TryCountLeft() && bannersLoaded.HasHandlers()) TryToStartLoading();
}

void QVGamesFeature::LoadBanner(const BannerData& banner, Block<Icon> onLoad, FailBlock onFail) {
  const auto known = bannersUpdateTime.find(banner.bannerId);
  const std::int64_t updateTime = known == bannersUpdateTime.end() ? 0 : known->second;
  const bool isOutdated = Now() - updateTime > core->QvGamesTimeToLive();
  const auto note = [this, id = banner.bannerId, updateTime, onLoad = std::move(onLoad)](const Icon& icon,
                                                                                         bool isNew) {
    const bool wasClockSetBack = Now() < updateTime;
    if (isNew || wasClockSetBack) bannersUpdateTime[id] = Now();
    DelegateUtils::SafeInvoke(onLoad, icon);
  };
  iconsLoader.LoadIcon(banner, note, std::move(onFail), isOutdated);
}

Engine::Json QVGamesFeature::GenerateSaveData() {
  if (bannersUpdateTime.empty()) return Engine::Json::Object();
  Engine::Json times = Engine::Json::Array();
  for (const auto& [id, time] : bannersUpdateTime) {
    times.Add(Engine::Json::Object({{"id", id}, {"time", time}}));
  }
  return Engine::Json::Object({{kUpdateTimesKey, std::move(times)}});
}

void QVGamesFeature::PrepareFromSave(const Engine::Json& saveData) {
  for (const Engine::Json& entry : saveData[kUpdateTimesKey].Items()) {
    bannersUpdateTime[entry["id"].ToInt()] = std::max<std::int64_t>(entry["time"].ToInt64(), 0);
  }
}

}  // namespace Quenvale::GameCore::Features::QVGames
