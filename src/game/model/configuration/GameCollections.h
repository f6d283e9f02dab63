#pragma once

#include <cstdint>
#include <vector>

#include "data/Fields.h"
#include "game/model/configuration/AchievementType.h"
#include "game/model/currency/Currency.h"

namespace Quenvale::Emberfield::Model {

// One of several rewards, of which one is drawn.
struct CurrencyData {
  CurrencyType Type{};
  float Probability = 0;  // its weight beside the others
  double Amount = 0;
  std::int32_t MinLevel = 0;  // the stage from which it can be drawn

  void Describe(Engine::Fields& field);
};

// What a boss can drop beside its gold, from a stage on.
struct BossRewardData {
  std::int32_t Stage = 0;
  std::vector<CurrencyData> Currencies;

  void Describe(Engine::Fields& field);
};

struct FlyingBonusRewardData {
  std::vector<CurrencyData> Currencies;

  // Draws among what the stage allows, or gives the first. Throws if there is nothing to give.
  Currency GetReward(std::int32_t level) const;

  void Describe(Engine::Fields& field);
};

struct LevelData {
  std::int32_t Level = 0;  // entry i has i + 1
  double Target = 0;       // the count that reaches it
  Model::CurrencyType CurrencyType{};
  std::int32_t Reward = 0;

  void Describe(Engine::Fields& field);
};

struct AchivementConfigData {
  std::int32_t Id = 0;
  Model::AchievementType AchievementType{};  // the count that it follows
  std::vector<LevelData> LevelsDatas;

  void Describe(Engine::Fields& field);
};

enum class RewardType : std::int32_t { Currency = 1 };
ENGINE_NAMES(RewardType, Currency)

struct RewardData {
  RewardType Type{};
  Model::CurrencyType CurrencyType{};
  double Value = 0;  // gold: how many rewards of the current wave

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
