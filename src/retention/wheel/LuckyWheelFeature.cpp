#include "retention/wheel/LuckyWheelFeature.h"

#include "backend/ParameterReader.h"
#include "backend/VORNFilesFeature.h"
#include "core/features/FeatureBuilder.h"
#include "core/results/DelegateUtils.h"
#include "core/results/Logger.h"
#include "events/Bound.h"
#include "persistence/save/SaveFeature.h"
#include "retention/wheel/RewardAlert.h"
#include "ui/alerts/AlertsFeature.h"
#include "ui/localization/LocalizationFeature.h"

namespace Quenvale::GameCore::Features::LuckyWheel {
namespace {

const FeatureBuilder luckyWheelBuilder(FeatureDependencyType::LuckyWheel, [](const GCConfig& config,
                                                                             IAppEvents&) {
  return BuildWhenEnabled<LuckyWheelFeature, LuckyWheelFeatureConfig>(config, "luckyWheel");
});

const ParameterReader luckyWheelReader("lucky_wheel_defaults.json", ParameterReader::Into<LuckyWheelParams>);

}  // namespace

LuckyWheelFeature::LuckyWheelFeature(const LuckyWheelFeatureConfig& config)
    : Feature(FeatureDependencyType::LuckyWheel, "Lucky Wheel Feature"), config(config), storage([this] {
        auto* saves = Save::SaveFeatureExtensions::Save(*features);
        if (saves && saves->CanSave()) saves->SaveManager()->Save(Save::SavePriority::Default);
      }) {}

Engine::Task<> LuckyWheelFeature::InitProcess(FeaturesInitOptions, IFeatureStorage& featureStorage) {
  features = &featureStorage;
  co_return;
}

void LuckyWheelFeature::Initialize(ILuckyWheelAdapter& newAdapter) {
  adapter = &newAdapter;
  storage.Initialize(features->GetFeature<VORNFiles::VORNFilesFeature>().TextByName(config.paramsFileName),
                     newAdapter);
}

std::string LuckyWheelFeature::GetItemName(const LuckyWheelItem& item) const {
  return Localization::TheTexts().Get(adapter->GetPrizeLocalizationKey(item));
}

void LuckyWheelFeature::PrepareAdsRoll(Block<> onSuccess, FailBlock onFail) {
  const auto prepare = [this, onSuccess = std::move(onSuccess)] {
    storage.PrepareRoll(RollKind::Ads);
    DelegateUtils::SafeInvoke(onSuccess);
  };
  ShowAds(prepare, std::move(onFail));
}

void LuckyWheelFeature::TakeDoubleReward(Block<> onSuccess, FailBlock onFail) {
  const auto pay = [this, onSuccess = std::move(onSuccess)] {
    storage.TakeDoubleReward();
    DelegateUtils::SafeInvoke(onSuccess);
  };
  ShowAds(pay, std::move(onFail));
}

void LuckyWheelFeature::ShowAds(Block<> onSuccess, FailBlock onFail) {
  if (isWaitingForAds) return DelegateUtils::SafeInvoke(onFail, kUnknownError, "An ad is on its way");
  isWaitingForAds = true;
  const auto succeed = [this, onSuccess = std::move(onSuccess)] {
    isWaitingForAds = false;
    onSuccess();
    Logger::Log(LogTag(), "Rewarded ad shown");
  };
  const auto fail = [this, onFail = std::move(onFail)](std::int64_t code, const std::string& message) {
    isWaitingForAds = false;
    DelegateUtils::SafeInvoke(onFail, code, message);
  };
  adapter->ShowAds(Engine::Bound(*this, succeed), Engine::Bound(*this, fail));
}

void LuckyWheelFeature::AnnouncePrize() {
  auto* alerts = Alerts::AlertsFeatureExtensions::Alerts(*features);
  if (!alerts || !storage.PrizeToTake() || !announced.expired()) return;
  const auto alert = std::make_shared<RewardAlert>(*storage.PrizeToTake());
  announced = alert;
  alerts->AddAlert(alert);
}

}  // namespace Quenvale::GameCore::Features::LuckyWheel
