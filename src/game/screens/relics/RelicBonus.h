#pragma once

#include <string>

#include "game/model/configuration/RelicsConfig.h"

namespace Quenvale::Emberfield::UI::Relics {

// What a relic adds to its special bonus at a level, as the player reads it: "11.6%".
std::string SpecialBonusText(const Model::RelicData& relic, std::int32_t level);
std::string TotalDamageText(const Model::RelicData& relic, std::int32_t level);
// The key of the special bonus's name.
std::string SpecialBonusKey(const Model::RelicData& relic);

}  // namespace Quenvale::Emberfield::UI::Relics
