#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "core/catalogs/SpritePack.h"
#include "core/catalogs/SubscriptionSpritesContainer.h"
#include "core/defaults/CoreParams.h"
#include "core/defaults/CoreState.h"
#include "core/features/Feature.h"
#include "core/features/ICoreSaveable.h"
#include "core/host/AppEvents.h"
#include "core/host/HostedFeatures.h"
#include "libs/platform/RateData.h"

namespace Quenvale::GameCore::Features::Chronometer {
class ChronometerFeature;
}

namespace Quenvale::GameCore::Features::CoreDefaults {

struct CoreDefaultsFeatureConfig {
  std::string configName = "core_defaults.json";
  SpritePack softCurrencyIconPack;
  SpritePack hardCurrencyIconPack;
  SpritePack scoreIconPack;
  SubscriptionSpritesContainer subscriptionSprites;

  void Describe(Engine::Fields& field);
};

// Holds the data that all features share: links and times, the icons of the currencies, the number of
// sessions, and the adapter to the game.
class CoreDefaultsFeature final : public Feature,
                                  public IAppResumeListener,
                                  public ICoreSaveable,
                                  public IHostCoreDefaults {
 public:
  CoreDefaultsFeature(CoreDefaultsFeatureConfig config, IAppEvents& appEvents);
  ~CoreDefaultsFeature() override;

  std::vector<FeatureDependencyType> DependencyMask() const override;

  const std::string& AppStoreLink() const { return coreParams.appStoreLink; }
  GameCore::RateData RateData() const { return {coreParams.appStoreLink}; }
  const std::string& DevStoreId() const { return coreParams.devStoreId; }
  const std::string& PrivacyUrl() const { return coreParams.privacyUrl; }
  const std::string& TermsUrl() const { return coreParams.termsUrl; }
  const std::string& PrivacyPartnersUrl() const { return coreParams.privacyPartnersUrl; }
  const std::string& VkSupportLink() const { return coreParams.vkSupportLink; }
  const std::string& SupportMail() const { return coreParams.supportMail; }
  const std::string& SupportMailSubject() const { return coreParams.supportMailSubject; }
  const std::string& DiscordLink() const { return coreParams.discordLink; }
  const std::string& ShareLink() const;  // Russia has its own link
  std::int64_t CloudSaveTime() const { return coreParams.cloudSaveTime; }
  std::int64_t QvGamesTimeToLive() const { return coreParams.qvGamesTimeToLive; }
  const std::vector<std::string>& Countries() const { return coreParams.countries; }

  const SpritePack& SoftCurrencyIconPack() const { return config.softCurrencyIconPack; }
  const SpritePack& HardCurrencyIconPack() const { return config.hardCurrencyIconPack; }
  const SpritePack& ScoreIconPack() const { return config.scoreIconPack; }
  const SubscriptionSpritesContainer& SubscriptionSprites() const { return config.subscriptionSprites; }

  std::int64_t SessionsCount() const { return state.sessionCount; }
  const std::string& StartVersion() const { return state.startVersion; }

  // The game connects after all features have started. Check GameConnected before you wait for
  // OnGameConnectedToCore, which is raised only once.
  void ConnectWithGame(IGameAdapter* gameAdapter, IAnalyticsAdapter* analyticsAdapter) override;
  bool GameConnected() const { return gameConnected; }
  Engine::Event<> OnGameConnectedToCore;
  IGameAdapter* GameAdapter() const { return gameAdapter; }
  IAnalyticsAdapter* AnalyticsAdapter() const { return analyticsAdapter; }
  std::string PlayerId() const;  // empty until the game is connected and the server has given one

  std::int32_t Priority() const override { return AppEventPriority::CoreDefaults; }
  void OnAppResumed() override;

  std::string SaveKey() const override { return "crdfts"; }
  Engine::Json GenerateSaveData() override { return state.ToJson(); }
  void PrepareFromSave(const Engine::Json& saveData) override;

 protected:
  Engine::Task<> InitProcess(FeaturesInitOptions initOptions, IFeatureStorage& featureStorage) override;

 private:
  void ReadParams(const IFeatureStorage& featureStorage);
  void CheckSession(std::int64_t lastSaveTime);

  const CoreDefaultsFeatureConfig config;
  IAppEvents& appEvents;
  Chronometer::ChronometerFeature* chronometer = nullptr;
  CoreParams coreParams;
  CoreState state;
  Engine::Subscription validation;

  bool gameConnected = false;
  IGameAdapter* gameAdapter = nullptr;
  IAnalyticsAdapter* analyticsAdapter = nullptr;
};

struct CoreDefaultsFeatureExtensions {
  static CoreDefaultsFeature* CoreDefaults(const IFeatureStorage& storage) {
    return storage.FindFeature<CoreDefaultsFeature>();
  }
};

}  // namespace Quenvale::GameCore::Features::CoreDefaults
