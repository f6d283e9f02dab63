/*
 * Binds the lists of the balance document to their structs and draws the rewards of flying
 * bonuses. Each Describe pairs the document's keys with members, and GameCollections::Describe is
 * the root that reaches the other types through its lists.
 */
#include "game/model/configuration/GameCollections.h"

#include "game/model/utilities/ProbabilitiesExtensions.h"

namespace Quenvale::Emberfield::Model {

void CurrencyData::Describe(Engine::Fields& field) {
  field("type", Type);
  field("probability", Probability);
  field("amount", Amount);
  field("min_level", MinLevel);
}

void BossRewardData::Describe(Engine::Fields& field) {
  // The document's key is "level", though the number is a stage.
  field("level", Stage);
  field("currencies", Currencies);
}

// Filters the list by stage first and then draws by weight, so entries that are still locked take
// no share of the chances.
Currency FlyingBonusRewardData::GetReward(std::int32_t level) const {
  std::vector<const CurrencyData*> allowed;
  std::vector<float> weights;
  for (const CurrencyData& currency : Currencies) {
    if (currency.MinLevel > level) continue;
    // Both lists grow together, so an index drawn from weights also fits allowed. With MinLevel 0,
    // 20 and 5 at stage 10, they hold the first and third entries, and index 1 means the third.
    allowed.push_back(&currency);
    weights.push_back(currency.Probability);
  }
  // With nothing allowed there are no weights to draw from, so the first entry is taken whatever
  // its MinLevel. The at() call makes an empty list throw.
  const CurrencyData& drawn = allowed.empty()
                                  ? Currencies.at(0)
                                  : *allowed[Utils::ProbabilitiesExtensions::GetIndexByWeight(weights)];
  return Currency(drawn.Type, drawn.Amount);
}

void FlyingBonusRewardData::Describe(Engine::Fields& field) {
  field("currencies", Currencies);
}

void LevelData::Describe(Engine::Fields& field) {
  field("level", Level);
  field("target", Target);
  field("reward_type", CurrencyType);
  field("reward", Reward);
}

void AchivementConfigData::Describe(Engine::Fields& field) {
  field("id", Id);
  field("type", AchievementType);
  field("level_data", LevelsDatas);
}

void RewardData::Describe(Engine::Fields& field) {
  field("type", Type);
  field("currency_type", CurrencyType);
  field("value", Value);
}

void ChestData::Describe(Engine::Fields& field) {
  field("id", Id);
  field("rewards", Rewards);
}

void GameCollections::Describe(Engine::Fields& field) {
  field("boss_rewards", BossRewards);
  field("flying_free", FreeFlyingRewards);
  field("flying_ads", AdsFlyingRewards);
  field("achievements", AchivementConfigData);
  field("chests", Chests);
}

}  // namespace Quenvale::Emberfield::Model
