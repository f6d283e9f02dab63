#pragma once

#include <compare>
#include <string>

#include "text/Unicode.h"

namespace Quenvale::Clans {

// The wishes of a player who looks for a clan.
struct ClanSearch {
  std::string search;  // a part of the clan's name, or its tag
  std::string country;
  bool publicOnly = false;
  bool canJoin = false;

  bool CanSearch() const { return Engine::Utf16Length(search) > 2; }
  auto operator<=>(const ClanSearch&) const = default;
};

}  // namespace Quenvale::Clans
