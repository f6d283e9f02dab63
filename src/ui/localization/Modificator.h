#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "data/Names.h"

namespace Quenvale::GameCore::Features::Localization {

// How a text changes its letters before it is shown. Any other value changes nothing.
enum class Modificator : std::int32_t {
  DontModify = 0,
  ToUpper = 1,
  ToLower = 2,
  ToUpperFirst = 3,
  ToTitle = 4
};
ENGINE_NAMES(Modificator, DontModify, ToUpper, ToLower, ToUpperFirst, ToTitle)

// Changes `text` by the rules of `language`, a code such as "tr".
std::string ChangeCase(std::string_view text, Modificator modificator, std::string_view language);

}  // namespace Quenvale::GameCore::Features::Localization
