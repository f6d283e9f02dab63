#pragma once

#include <cstdint>
#include <string>

#include "navigation/router/RouterKeys.h"

namespace Quenvale::Emberfield::UI::Battle {

struct Advice {
  std::string text;
  ::Emberfield::Services::Router::RoutKey screen;  // where it is followed; none if in the fight itself
  std::string subject;  // the key of the name of what it is about, as BaseItem::NameKey says it
};

// What helps most against a boss who was too strong, in the player's language. It depends on how much of his
// health the boss had left, from 0 to 1, and on how many fights the player has lost against him.
Advice BossAdvice(double healthLeft, std::int32_t lostFights = 1);

}  // namespace Quenvale::Emberfield::UI::Battle
