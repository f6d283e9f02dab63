#pragma once

#include <string>

#include "game/model/configuration/RelicsConfig.h"

namespace Quenvale::Emberfield::UI::Relics {

// What a relic adds to its special bonus at a level, as the player reads it: "11.6%".
std::string SpecialBonusText(const Model::RelicData& relic, std::int32_t level);
std::string TotalDamageText(const Model::RelicData& relic, std::int32_t level);
// The key of the name of what changes.
std::string SpecialBonusKey(Model::ModificatorType type);

}  // namespace Quenvale::Emberfield::UI::Relics
