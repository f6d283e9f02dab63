#pragma once

#include <cstdint>

namespace Quenvale::GameCore::Features::Save {

enum class SaveLocationType : std::int32_t { Local = 0, Cloud = 1, Exchange = 2, External = 3 };

enum class SaveLocationFilters : std::int32_t {
  None = 0,
  Local = 1,
  Cloud = 2,
  Exchange = 4,
  External = 8,
  All = 15,
};
constexpr SaveLocationFilters operator|(SaveLocationFilters a, SaveLocationFilters b) {
  return static_cast<SaveLocationFilters>(static_cast<std::int32_t>(a) | static_cast<std::int32_t>(b));
}

constexpr bool HasLocationFlag(SaveLocationFilters filters, SaveLocationType type) {
  const auto place = static_cast<std::int32_t>(type);
  return place >= 0 && place <= 3 && (static_cast<std::int32_t>(filters) >> place & 1) != 0;
}

}  // namespace Quenvale::GameCore::Features::Save
