#pragma once

#include <cstdint>
#include <vector>

#include "data/Names.h"
#include "libs/model/BaseConfig.h"

namespace Quenvale::Emberfield::Model {

enum class BoosterType : std::int32_t {
  AutoTap = 1,
  InstantGold = 2,
  SpeedUpTime = 3,
  Destroy = 4,
  CooldownRestore = 5,
  GoldIncrease = 6,
};
ENGINE_NAMES(BoosterType, AutoTap, InstantGold, SpeedUpTime, Destroy, CooldownRestore, GoldIncrease)

struct BoosterData {
  BoosterType type{};
  float duration = 0;  // seconds; 0 if the booster acts at once
  // AutoTap: seconds between two taps. InstantGold: gold, in multiples of BattleManager::SoldWaveReward.
  // SpeedUpTime and GoldIncrease: a factor.
  float value = 0;

  void Describe(Engine::Fields& field);
};

class BoostersConfig final : public CustomEditor::Models::BaseConfig {
 public:
  std::vector<BoosterData> boosters;

  const std::vector<BoosterData>& Boosters() const { return boosters; }
  const BoosterData& Get(BoosterType type) const;  // throws for an unknown type

  void Describe(Engine::Fields& field) override;
};

}  // namespace Quenvale::Emberfield::Model
