#include "application/Guid.h"

#include <fmt/format.h>

#include "application/Application.h"
#include "application/Random.h"

namespace Engine {

std::string NewGuidDigits() {
  auto& random = The<Random>();
  // Marks the id as random: version 4, variant 1.
  const std::uint64_t high = (random.Bits() & ~std::uint64_t{0xF000}) | 0x4000;
  const std::uint64_t low = random.Bits() >> 2 | std::uint64_t{1} << 63;
  return fmt::format("{:016x}{:016x}", high, low);
}

std::string NewGuid() {
  std::string text = NewGuidDigits();
  for (const std::size_t place : {8, 13, 18, 23}) text.insert(place, 1, '-');
  return text;
}

bool IsGuid(std::string_view text) {
  const bool dashed = text.size() == 36;
  if (!dashed && text.size() != 32) return false;
  for (std::size_t i = 0; i < text.size(); ++i) {
    const bool wantsDash = dashed && (i == 8 || i == 13 || i == 18 || i == 23);
    const bool isDigit = std::string_view("0123456789abcdefABCDEF").find(text[i]) != std::string_view::npos;
    if (wantsDash ? text[i] != '-' : !isDigit) return false;
  }
  return true;
}

}  // namespace Engine
