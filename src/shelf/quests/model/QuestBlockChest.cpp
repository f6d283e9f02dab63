/*
 * Runs a block's chest on keys that it doesn't hold itself: they are counted in the shared
 * QuestBlocksKeysState under the block's id.
 */
#include "shelf/quests/model/QuestBlockChest.h"

#include "application/Application.h"
#include "shelf/quests/model/QuestBlocksKeysState.h"

namespace Quenvale::GameCore::Features::Quests {

using Engine::The;

void DefaultChestConfig::Describe(Engine::Fields& field) {
  field("type", Type);
  field("rewards", Rewards);
  field("reset_after_complete", ResetAfterComplete);
  field("keys_amount_to_complete", KeysAmountToComplete);
}

std::int32_t QuestBlockChest::StoredKeysCount() const {
  return The<QuestBlocksKeysState>().GetBlockKeys(blockId).value_or(0);
}

void QuestBlockChest::AddCompletedQuest(const IQuest& quest) {
  The<QuestBlocksKeysState>().AddKeys(blockId, quest.KeysAmount());
}

void QuestBlockChest::SetRewardTaken() {
  if (!config.ResetAfterComplete) {
    state.RewardTaken = true;
  } else {
    // Takes only the price, so a surplus counts towards the next reward: 7 keys at a price of 5
    // leave 2.
    The<QuestBlocksKeysState>().RemoveKeys(blockId, KeysAmountToComplete());
  }
}

void QuestBlockChest::ParseSaveData(const Engine::Json& node) {
  if (node.IsNothing()) return;
  // Begins from the defaults, so no earlier value survives beneath the loaded ones.
  state = {};
  Engine::ReadTolerantly(node, state);
}

}  // namespace Quenvale::GameCore::Features::Quests
