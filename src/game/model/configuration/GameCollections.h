#pragma once

#include <cstdint>
#include <vector>

#include "data/Fields.h"
#include "game/model/configuration/AchievementType.h"
#include "game/model/currency/Currency.h"

namespace Quenvale::Emberfield::Model {

// An entry in a list from which one reward is drawn.
struct CurrencyData {
  CurrencyType Type{};
  float Probability = 0;  // the reward's weight in the draw
  double Amount = 0;
  std::int32_t MinLevel = 0;  // the stage from which it can be drawn

  void Describe(Engine::Fields& field);
};

// What bosses can drop besides gold, from this stage on. The boss of stage 9 counts as one of stage 10.
struct BossRewardData {
  std::int32_t Stage = 0;
  std::vector<CurrencyData> Currencies;

  void Describe(Engine::Fields& field);
};

struct FlyingBonusRewardData {
  std::vector<CurrencyData> Currencies;

  // Draws a reward that the stage allows, or takes the first if there is none. Throws if the list is empty.
  Currency GetReward(std::int32_t level) const;

  void Describe(Engine::Fields& field);
};

struct LevelData {
  std::int32_t Level = 0;  // i + 1 in entry i
  double Target = 0;       // the count needed for the level
  Model::CurrencyType CurrencyType{};
  std::int32_t Reward = 0;

  void Describe(Engine::Fields& field);
};

struct AchivementConfigData {
  std::int32_t Id = 0;
  Model::AchievementType AchievementType{};  // the count that raises its level
  std::vector<LevelData> LevelsDatas;

  void Describe(Engine::Fields& field);
};

enum class RewardType : std::int32_t { Currency = 1 };
ENGINE_NAMES(RewardType, Currency)

struct RewardData {
  RewardType Type{};
  Model::CurrencyType CurrencyType{};
  double Value = 0;  // of gold: in multiples of BattleManager::SoldWaveReward

  void Describe(Engine::Fields& field);
};

struct ChestData {
  std::int32_t Id = 0;
  std::vector<RewardData> Rewards;

  void Describe(Engine::Fields& field);
};

// The lists of the main balance document.
struct GameCollections {
  std::vector<BossRewardData> BossRewards;
  FlyingBonusRewardData FreeFlyingRewards;
  FlyingBonusRewardData AdsFlyingRewards;
  std::vector<Model::AchivementConfigData> AchivementConfigData;
  std::vector<ChestData> Chests;

  void Describe(Engine::Fields& field);
};

}  // namespace Quenvale::Emberfield::Model
