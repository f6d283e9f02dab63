#pragma once

#include <string>
#include <string_view>

#include "libs/ui/ColorUtils.h"

namespace Tools::StringExtensions {

// Breaks a text at its blanks into lines that are shorter than `max`. A longer word stands alone on its line.
std::string Wrap(std::string_view text, int max);
// Adds to `charCount` the space that the next word takes in a text wrapped at `max` characters.
void CharCount(std::string_view word, int max, int& charCount);

}  // namespace Tools::StringExtensions

namespace CustomEditor::Utils::StringExtensions {

using Quenvale::GameCore::ColorUtils::ToColor;
using Tools::StringExtensions::CharCount;
using Tools::StringExtensions::Wrap;

// "heLLo" becomes "Hello".
std::string ToUpperFirst(std::string_view value);

}  // namespace CustomEditor::Utils::StringExtensions

namespace ToolsCollection::StringExtensions {

using Tools::StringExtensions::CharCount;
using Tools::StringExtensions::Wrap;

inline bool IsNullOrEmpty(std::string_view value) {
  return value.empty();
}
// "heLLo" becomes "HeLLo".
std::string ToUpperFirst(std::string_view value);
// "BossWave" becomes "Boss Wave".
std::string SplitByUpper(std::string_view value);

}  // namespace ToolsCollection::StringExtensions
