#pragma once

#include <string>

namespace Quenvale::Emberfield::UI::Battle {

// What helps most against a boss who was too strong, in the player's language. It depends on how much of his
// health the boss had left, from 0 to 1.
std::string BossAdvice(double healthLeft);

}  // namespace Quenvale::Emberfield::UI::Battle
