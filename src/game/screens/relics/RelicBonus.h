#pragma once

#include <string>

#include "game/model/configuration/RelicsConfig.h"

namespace Quenvale::Emberfield::UI::Relics {

// The special bonus that a relic gives at a level, as the player reads it: "11.6%".
std::string SpecialBonusText(const Model::RelicData& relic, std::int32_t level);
std::string TotalDamageText(const Model::RelicData& relic, std::int32_t level);
// The text key for the name of a special bonus.
std::string SpecialBonusKey(Model::ModificatorType type);

}  // namespace Quenvale::Emberfield::UI::Relics
