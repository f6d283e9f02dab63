#pragma once

#include <string>
#include <string_view>

// Random ids that never meet.
namespace Engine {

// "3f2b8c1e-5a47-4d09-9b6e-0c1d2e3f4a5b"
std::string NewGuid();
// The same without dashes: 32 digits.
std::string NewGuidDigits();

// Whether the text is an id in one of the two forms, in small or capital letters.
bool IsGuid(std::string_view text);

}  // namespace Engine
