#pragma once

#include <string>

#include "navigation/router/RouterKeys.h"

namespace Quenvale::Emberfield::UI::Battle {

struct Advice {
  std::string text;
  ::Emberfield::Services::Router::RoutKey screen;  // where it is followed; none if in the fight itself
};

// What helps most against a boss who was too strong, in the player's language. It depends on how much of his
// health the boss had left, from 0 to 1.
Advice BossAdvice(double healthLeft);

}  // namespace Quenvale::Emberfield::UI::Battle
