#include "game/screens/store/Purchase.h"

#include <algorithm>
#include <cmath>
#include <string_view>
#include <utility>

#include "game/model/IGameMediator.h"
#include "game/model/alerts/Hint.h"
#include "game/model/analytics/AnalyticsKey.h"
#include "game/model/battle/BattleManager.h"
#include "game/model/currency/FormatExtensions.h"
#include "game/model/quests/TutorialQuestsManager.h"
#include "game/model/sound/SoundManager.h"
#include "game/model/statistics/StatisticManager.h"
#include "game/model/store/StoreItemManager.h"
#include "game/model/store/StoreManager.h"
#include "game/screens/upgrades/Pay.h"
#include "ui/localization/LocalizationFeature.h"

namespace Quenvale::Emberfield::UI::Store {
namespace {

using Model::Analytics::AnalyticsKey;

constexpr std::pair<std::string_view, const char*> kPurposes[] = {
    {"AUTO_TAP", AnalyticsKey::autoTap},        {"GOLD_BAG", AnalyticsKey::goldBag},
    {"TIME_WARP", AnalyticsKey::timeWarp},      {"DESTRUCTION", AnalyticsKey::destruction},
    {"MANA_POTION", AnalyticsKey::manaPotion},  {"LUCKY_CLOVER", AnalyticsKey::luckyClover},
    {"GOLD_1", AnalyticsKey::buyGoldSmall},     {"GOLD_2", AnalyticsKey::buyGoldMedium},
    {"GOLD_3", AnalyticsKey::buyGoldBig},       {"FORGE_TOKEN", AnalyticsKey::buyForgingCasts},
    {"BOOSTER_TOKEN", AnalyticsKey::buyTokens}, {"CHEST_2", AnalyticsKey::buyModuleChest},
};

void CountFreeItem() {
  TheGame().StatisticManager().AddAchievementData(Model::AchievementType::FreeStoreItemTaken, 1);
  TheGame().TutorialQuestsManager().UpdateCondition(Model::TutorialQuestType::FreeStoreItemTaken);
}

}  // namespace

void Purchase(const Model::ShopItem& item) {
  if (item.data.defaultPrice == 0) CountFreeItem();
  // The callback is only for purchases with real money.
  TheGame().StoreManager().BuyShopItem(
      item.Id, [](const auto&) { TheGame().SoundManager().PlaySound(Model::SoundType::HardBuy); });
}

void TakeGift(const Model::ShopItem& item) {
  const auto& texts = GameCore::Features::Localization::TheTexts();
  const bool isForPro = item.data.proPurchaseOn && !TheGame().StoreManager().IsSubscribed();
  if (isForPro) return ShowHint(texts.Get("STORE_ONLY_PRO"));
  if (TheGame().StoreItemManager().IsActivated()) return ShowHint(texts.Get("STORE_GIFT_WAITS"));
  TheGame().SoundManager().PlaySound(Model::SoundType::Reward);
  TheGame().StoreItemManager().SetStoreItemActive();
  Purchase(item);
}

bool PurchaseForCurrency(const Model::ShopItem& item) {
  if (!Pay(item.data.currencyType, item.data.defaultPrice, PurposeOf(item))) return false;
  Purchase(item);
  return true;
}

std::string GoldOfWaves(double waves) {
  const double gold = TheGame().BattleManager().SoldWaveReward() * waves;
  return Model::FormatExtensions::ToBigNumberFormat(std::floor(gold));  // nobody is paid a part of a coin
}

const char* PurposeOf(const Model::ShopItem& item) {
  const auto* known = std::ranges::find(kPurposes, std::string_view(item.data.name),
                                        &std::pair<std::string_view, const char*>::first);
  return known == std::end(kPurposes) ? "" : known->second;
}

}  // namespace Quenvale::Emberfield::UI::Store
