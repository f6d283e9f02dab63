/*
 * Pays out a chest by looking up its rewards in the configured collections and adding each
 * currency among them to what the player has; rewards of other types are passed over.
 */
#include "game/model/rewards/ChestsManager.h"

#include "game/model/IGameMediator.h"
#include "game/model/battle/BattleManager.h"
#include "game/model/configuration/Configuration.h"
#include "game/model/configuration/FirstWith.h"
#include "game/model/currency/CurrencyManager.h"

namespace Quenvale::Emberfield::Model {

void ChestsManager::OpenChest(std::int32_t id) {
  const auto& collections = gameMediator.Configuration().GameConfig().Collections.value();
  for (const RewardData& reward : GetFirstWith(collections.Chests, &ChestData::Id, id).Rewards) {
    if (reward.Type != RewardType::Currency) continue;
    const bool isGold = reward.CurrencyType == CurrencyType::Gold;
    // Gold grows with the battle: a Value of 5 pays 600 if SoldWaveReward gives 120, but 5 of
    // another currency stays 5.
    const double factor = isGold ? gameMediator.BattleManager().SoldWaveReward() : 1;
    gameMediator.CurrencyManager().AddCurrency(reward.CurrencyType, reward.Value * factor);
  }
}

}  // namespace Quenvale::Emberfield::Model
