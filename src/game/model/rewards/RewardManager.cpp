/*
 * Turns the JSON of a daily login reward into a RewardData and pays it. TakeReward picks the chest
 * or the currency path by type and asks for a save after the payment; a type out of range throws
 * before anything is paid.
 */
#include "game/model/rewards/RewardManager.h"

#include <stdexcept>

#include "core/adapters/IGameAdapter.h"
#include "game/model/IGameMediator.h"
#include "game/model/currency/CurrencyManager.h"
#include "game/model/rewards/ChestsManager.h"
#include "text/Numbers.h"

namespace Quenvale::Emberfield::Model::Rewards {

void RewardManager::TakeDailyReward(const GameCore::DailyLoginRewardInfo& rewardInfo) {
  TakeReward(GenerateReward(rewardInfo.AdditionalInfo));
}

RewardData RewardManager::GenerateReward(const Engine::Json& additionalInfo) {
  RewardData reward;
  // If no type is read, Type keeps its initial 0, which TakeReward refuses.
  Engine::ReadTolerantly(additionalInfo, reward);
  return reward;
}

void RewardManager::TakeReward(const RewardData& reward) {
  if (reward.Type == RewardType::Chest) {
    TakeChestReward(reward);
  } else if (reward.Type >= RewardType::Gold && reward.Type < RewardType::Chest) {
    TakeCurrencyReward(reward);
  } else {
    throw std::out_of_range("There is no reward of the type " +
                            std::to_string(static_cast<std::int32_t>(reward.Type)));
  }
  gameMediator.Save(false);
}

void RewardManager::TakeCurrencyReward(const RewardData& reward) {
  // The cast relies on TakeReward having sent chests elsewhere, since their number stands for no
  // currency.
  const auto currency = static_cast<CurrencyType>(reward.Type);
  gameMediator.CurrencyManager().AddCurrency(currency, reward.Amount);
}

void RewardManager::TakeChestReward(const RewardData& reward) {
  // A plain cast of a double beyond the int32 range would be undefined.
  gameMediator.ChestsManager().OpenChest(Engine::ToInt32Saturated(reward.Amount));
}

}  // namespace Quenvale::Emberfield::Model::Rewards
