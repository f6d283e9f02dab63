#pragma once

#include <cstdint>
#include <functional>
#include <string>
#include <vector>

#include "core/adapters/Commerce.h"
#include "core/adapters/IAnalyticsAdapter.h"
#include "core/features/Feature.h"
#include "core/features/GCConfig.h"
#include "core/features/ICoreSaveable.h"
#include "core/host/AppEvents.h"
#include "core/host/HostedFeatures.h"
#include "data/Json.h"
#include "persistence/analytics/AnalyticsService.h"
#include "scene/Component.h"

namespace Quenvale::GameCore {
struct PurchaseAnswer;
struct VORNPurchaseAdditionalData;
struct VORNShopItem;
}  // namespace Quenvale::GameCore

namespace Quenvale::GameCore::Features::CoreDefaults {
class CoreDefaultsFeature;
}

namespace Quenvale::GameCore::Features::Analytics {

using AnalyticsServices = std::vector<Engine::Settings<AnalyticsService>>;

struct AnalyticsFeatureConfig final : FeatureConfig {
  AnalyticsServices analytics;
  std::string paramsFileName;  // each service reads the part under its ConfigKey

  void Describe(Engine::Fields& field) override;
};

// Passes events on to all analytics services that are enabled, most with the player's id and the version of
// the balance. Drops most events until it has started.
//
// Parameters are the members of an object. It is an error to repeat one that the feature adds, such as "day".
class AnalyticsFeature final : public Feature,
                               public ICoreSaveable,
                               public IAnalyticsAdapter,
                               public IHostAnalytics,
                               public IAppPauseListener,
                               public IAppResumeListener,
                               public IAppQuitListener {
 public:
  AnalyticsFeature(const AnalyticsFeatureConfig& config, IAppEvents& appEvents);
  ~AnalyticsFeature() override;

  std::vector<FeatureDependencyType> DependencyMask() const override;

  // An empty object, or one with the basic parameters: the player and the version of the balance, as far as
  // they are known.
  Engine::Json CreateDictionaryParameters(bool addBasicParameters) const;
  void AddBasicParameters(Engine::Json& parameters) const;

  // SendEvent calls one service per frame, to spread the work; SendEventSynchoniously calls all at once.
  void SendEvent(const std::string& message, const Engine::Json& parameters);
  void SendEvent(const std::string& message);
  void SendEventSynchoniously(const std::string& message, const Engine::Json& parameters);

  // These functions call all services at once.
  void PostEvent(const std::string& eventName, const Engine::Json& data,
                 const AdditionalProps& additionalProps = {}) override;
  void AddUserProfileCounter(const std::string& attributeKey, double delta) override;
  void AddCounterToUserProfile(const std::string& key, double delta);
  void AddStringToUserProfile(const std::string& key, const std::string& value) override;
  void AddBoolToUserProfile(const std::string& key, bool value) override;
  void AddNumberToUserProfile(const std::string& key, double number) override;
  void SetUserProfileId(const std::string& id) override;
  void ReportUserProfile();

  // The player's way through the store. These events are reported even before the feature has started.
  void ReportScreenViewEcommerce(const CommerceScreenView& screenView);
  void ReportProductCardViewEcommerce(const CommerceProduct& product, const CommerceScreenView& screenView);
  void ReportProductDetailsViewEcommerce(const CommerceProduct& product, const CommerceReferrer& referrer);
  void ReportBeginCheckoutEcommerce(const CommerceOrder& order);
  void ReportPurchaseEcommerce(const CommerceOrder& order);

  // Purchases. `shopItem` is null for a product that the shop doesn't know.
  void Purchase(const std::string& productId, double amount, const std::string& currentHardCurrency,
                const std::string& typeOfPurchaser, const VORNPurchaseAdditionalData* additionalInformation,
                const VORNShopItem& shopItem, const PurchaseAnswer& answer);
  void PurchaseSucceded(const VORNShopItem* shopItem);
  void PurchaseFailed(const VORNShopItem* shopItem, std::int64_t errorCode, const std::string& errorMessage,
                      const std::string& receipt);

  // Currencies.
  void DayHardCurrency(const std::string& day, const std::string& amount);
  void AddCurrency(const std::string& name, const std::string& currentAmountCurrency,
                   const std::string& addAmountCurrency, const Engine::Json& additionalInformation = {});
  void SpendCurrency(const std::string& name, const std::string& currentAmountCurrency,
                     const std::string& spendAmountCurrency, const Engine::Json& additionalInformation = {});
  void ReplaceCurrency(const std::string& name, const std::string& currentAmountCurrency,
                       const std::string& newAmountCurrency, const Engine::Json& additionalInformation = {});

  void ReportFirstTouch(const std::string& playerId) override;
  void ReportSelectedSave(bool cloudSaveIsSelect);
  void ReportShopOpened();
  void ReportPostInstall() override;
  void ReportHardware() override;
  void ReportQuit(const std::string& stackTrace) override;
  void AdsRewNo5SecLonger();
  void AdsRewNoNotWait();

  // Reports, once on each of kDaysToReportOn after the first launch, that the game is played.
  void CheckDefaultEvents();

  std::int32_t Priority() const override { return AppEventPriority::Analytics; }
  void OnAppPaused() override { ReportUserProfile(); }
  void OnAppResumed() override;
  void OnAppQuit() override { ReportUserProfile(); }

  std::string SaveKey() const override { return "anltcs"; }
  Engine::Json GenerateSaveData() override;
  void PrepareFromSave(const Engine::Json& saveData) override;

 protected:
  Engine::Task<> InitProcess(FeaturesInitOptions initOptions, IFeatureStorage& featureStorage) override;

 private:
  using Call = std::function<void(AnalyticsService&)>;

  void InitServices(const IFeatureStorage& featureStorage);
  void ConnectGame();
  bool IsStarted() const { return InitState() == InitializeState::Initialized; }
  void CallActive(const Call& call) const;
  void CallActiveOneAFrame(Call call);
  void AddAdditionalProps(Engine::Json& parameters, const AdditionalProps& additionalProps) const;
  void SendWithBasicParameters(const std::string& message, const Engine::Json& more = {});
  void SendCurrencyEvent(const std::string& verb, const std::string& name, const std::string& currentAmount,
                         const std::string& amount, const Engine::Json& additionalInformation);
  void ReportRevenue(const VORNShopItem& shopItem, const PurchaseAnswer& answer, double amount);

  int CurrentDay() const;
  std::string Day() const { return std::to_string(CurrentDay()); }
  std::int64_t SessionsCount() const;
  std::string Session() const { return std::to_string(SessionsCount()); }
  std::string Country() const;

  const AnalyticsFeatureConfig& config;
  IAppEvents& appEvents;
  CoreDefaults::CoreDefaultsFeature* coreDefaults = nullptr;
  IGameAdapter* gameAdapter = nullptr;
  Engine::Ref<Engine::Component> behaviour;  // runs what takes several frames
  std::vector<std::int32_t> reportedConversionDays;
};

struct AnalyticsFeatureExtensions {
  static AnalyticsFeature* Analytics(const IFeatureStorage& storage) {
    return storage.FindFeature<AnalyticsFeature>();
  }
};

}  // namespace Quenvale::GameCore::Features::Analytics
