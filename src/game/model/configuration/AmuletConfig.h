/*
 * Holds the amulet's charge time, its level costs and five series of values, and maps them to
 * document keys. The length of ExpToLvlUp alone sets the highest level.
 */
#pragma once

#include <cstdint>
#include <vector>

#include "data/Fields.h"

namespace Quenvale::Emberfield::Model {

struct AmuletProgressData {
  std::vector<float> ModificatorValues;

  void Describe(Engine::Fields& field) { field("values", ModificatorValues); }
};

// In every list, entry i belongs to level i + 1.
struct AmuletConfig {
  std::int64_t ActivationTime = 0;  // seconds of one charge
  std::vector<double> ExpToLvlUp;   // charges needed for the next level
  std::vector<double> ActivationPrices;
  AmuletProgressData GreenProgressData;
  AmuletProgressData BlueProgressData;
  AmuletProgressData RedProgressData;
  AmuletProgressData PurpleProgressData;
  AmuletProgressData CenterProgressData;

  // Four entries give level 4 as the highest; an empty list gives 0.
  std::int32_t MaxLevel() const { return static_cast<std::int32_t>(ExpToLvlUp.size()); }

  void Describe(Engine::Fields& field) {
    // The keys are written out, so renaming a member leaves documents readable. The default of 0
    // lies outside this range.
    field("activation_time", ActivationTime, Engine::Between{1, 1e9});
    field("exp_to_lvl_up", ExpToLvlUp);
    field("activation_prices", ActivationPrices);
    field("green_progress", GreenProgressData);
    field("blue_progress", BlueProgressData);
    field("red_progress", RedProgressData);
    field("purple_progress", PurpleProgressData);
    field("center_progress", CenterProgressData);
  }
};

}  // namespace Quenvale::Emberfield::Model
