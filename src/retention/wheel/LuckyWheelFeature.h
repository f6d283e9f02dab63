#pragma once

#include <memory>
#include <string>

#include "core/features/Feature.h"
#include "core/features/GCConfig.h"
#include "core/features/ICoreSaveable.h"
#include "retention/wheel/LuckyWheelStorage.h"
#include "retention/wheel/LuckyWheelViewConfig.h"

namespace Quenvale::GameCore::Features::LuckyWheel {

struct RewardAlert;

struct LuckyWheelFeatureConfig final : FeatureConfig {
  std::string paramsFileName = "lucky_wheel_defaults.json";
  Engine::Settings<LuckyWheelViewConfig> luckyWheelViewConfig;

  void Describe(Engine::Fields& field) override {
    FeatureConfig::Describe(field);
    ENGINE_FIELDS(field, paramsFileName, luckyWheelViewConfig);
  }
};

// A wheel of prizes, which the player spins for an ad or for hard currency. LuckyWheelFragment is its screen.
class LuckyWheelFeature final : public Feature, public ICoreSaveable {
 public:
  explicit LuckyWheelFeature(const LuckyWheelFeatureConfig& config);

  void Initialize(ILuckyWheelAdapter& newAdapter);  // call it after the save was read
  using Feature::Initialize;

  const LuckyWheelFeatureConfig& Config() const { return config; }
  LuckyWheelStorage& Storage() { return storage; }

  std::string GetItemName(const LuckyWheelItem& item) const;
  void TellWhatIsMissing(double price) { adapter->TellWhatIsMissing(price); }
  void AddManualSpin() { storage.AddManualRoll(); }

  // Both show an ad first, one at a time. The player gets the roll or the prize even if he has left the
  // screen.
  void PrepareAdsRoll(Block<> onSuccess, FailBlock onFail);
  void TakeDoubleReward(Block<> onSuccess, FailBlock onFail);
  bool IsWaitingForAds() const { return isWaitingForAds; }

  // Shows the prize that was won and not taken yet, unless it is shown already.
  void AnnouncePrize();

  std::string SaveKey() const override { return "lkywhl"; }
  Engine::Json GenerateSaveData() override { return storage.ToJson(); }
  void PrepareFromSave(const Engine::Json& saveData) override { storage.FromJson(saveData); }

 protected:
  Engine::Task<> InitProcess(FeaturesInitOptions initOptions, IFeatureStorage& featureStorage) override;

 private:
  void ShowAds(Block<> onSuccess, FailBlock onFail);

  const LuckyWheelFeatureConfig& config;
  LuckyWheelStorage storage;
  ILuckyWheelAdapter* adapter = nullptr;
  IFeatureStorage* features = nullptr;
  bool isWaitingForAds = false;
  std::weak_ptr<RewardAlert> announced;
};

struct LuckyWheelFeatureExtensions {
  static LuckyWheelFeature* LuckyWheel(const IFeatureStorage& storage) {
    return storage.FindFeature<LuckyWheelFeature>();
  }
};

}  // namespace Quenvale::GameCore::Features::LuckyWheel
