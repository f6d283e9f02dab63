#include "game/model/wheel/LuckyWheelManager.h"

#include "core/host/QVGC.h"
#include "game/model/IGameMediator.h"
#include "game/model/ads/AdsManager.h"
#include "game/model/battle/BattleManager.h"
#include "game/model/currency/CurrencyManager.h"
#include "game/model/quests/TutorialQuestsManager.h"
#include "game/model/statistics/StatisticManager.h"
#include "retention/wheel/LuckyWheelFeature.h"

namespace Quenvale::Emberfield::LuckyWheel {

using Model::AchievementType;

Engine::Task<> LuckyWheelManager::Initialize() {
  using GameCore::Features::LuckyWheel::LuckyWheelFeatureExtensions;
  auto* wheel = LuckyWheelFeatureExtensions::LuckyWheel(*GameCore::QVGC::Features());
  if (wheel) wheel->Initialize(*this);
  co_return;
}

bool LuckyWheelManager::IsFreeSpin() const {
  return gameMediator.StatisticManager().GetAhievementData(AchievementType::RouletteSpin) == 0;
}

void LuckyWheelManager::ShowAds(GameCore::Block<> onSuccess, GameCore::FailBlock onFail) {
  gameMediator.AdsManager().ShowAds(Model::Ads::AdsRequester::LuckyWheel, std::move(onSuccess), {},
                                    std::move(onFail));
}

std::string LuckyWheelManager::GetPrizeLocalizationKey(const LuckyWheelItem& item) const {
  return "LuckyWheel/ITEM_" + std::to_string(item.ItemData.Type);
}

void LuckyWheelManager::Pay(const LuckyWheelItem& item, double multiplier) {
  gameMediator.CurrencyManager().AddCurrency(static_cast<Model::CurrencyType>(item.ItemData.Type),
                                             item.ItemData.Value * multiplier);
  gameMediator.StatisticManager().AddAchievementData(AchievementType::RouletteSpin, 1);
  gameMediator.TutorialQuestsManager().UpdateCondition(Model::TutorialQuestType::RouletteSpin);
}

double LuckyWheelManager::CalculateAmountGold() const {
  return gameMediator.BattleManager().CalculateRewardForNearBoss();
}

}  // namespace Quenvale::Emberfield::LuckyWheel
