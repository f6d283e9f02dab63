#pragma once

#include <cstdint>
#include <string>
#include <vector>

namespace Quenvale::Emberfield::Model {

// What the player can do against a boss who was too strong. BattleAlertsContainer.cpp says it in words.
enum class Help {
  None,
  Prestige,
  Build,   // a module
  Module,  // improve a module
  Hire,    // a hero
  Gold,    // a booster that brings enough gold for the next hero
  Skill,
  Stone,   // of the amulet
  Strike,  // a booster that kills the boss
  Booster,
  Evolution,  // of a hero who can soon evolve
  Boost,      // the mega boost
  Saving,     // for the next hero
};

struct BossAdvice {
  Help help = Help::None;
  std::string subject;      // text key of what the advice is about; see BaseItem::NameKey
  std::int32_t levels = 0;  // that are missing until the evolution
};

// Advice that the player got after a lost fight.
struct Told {
  std::int32_t stage = 0;
  Help help = Help::None;
  std::string subject;
};

// What helps most against the present stage's boss, who had the share `healthLeft` of his health left. Leaves
// out advice in `told` that didn't help, and adds the new advice there. If nothing is left, gives Help::None
// and clears `told`.
BossAdvice AdviseAgainstBoss(double healthLeft, std::vector<Told>& told);

}  // namespace Quenvale::Emberfield::Model
