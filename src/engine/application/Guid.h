#pragma once

#include <string>
#include <string_view>

// Random ids. Without the option --seed, no two are ever the same.
namespace Engine {

// "3f2b8c1e-5a47-4d09-9b6e-0c1d2e3f4a5b"
std::string NewGuid();
// 32 hexadecimal digits without dashes.
std::string NewGuidDigits();

// Accepts both forms, in small or capital letters.
bool IsGuid(std::string_view text);

}  // namespace Engine
