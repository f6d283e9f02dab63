#pragma once

#include <cstdint>
#include <string_view>

#include "tools/reflection/Members.h"

// Reads what people have typed. Blanks around numbers don't matter, and decimals can follow a comma or a dot.
// Functions that begin with Try return whether the text was valid; the others give 0 or false if it wasn't.
namespace Tools::ParseExtensions {

bool TryIntParse(std::string_view text, std::int32_t& result);
bool TryFloatParse(std::string_view text, float& result);
float FloatParse(std::string_view text);

bool TryBoolParse(std::string_view text, bool& result);
bool BoolParse(std::string_view text);

// Reads the text as a std::string, std::int32_t, float, bool or enumeration. Empty for other types.
Value ParseEntered(std::string_view text, const Type& type);

}  // namespace Tools::ParseExtensions

namespace CustomEditor::Utils::ParseExtensions {

using Tools::ParseExtensions::FloatParse;
using Tools::ParseExtensions::TryFloatParse;
using Tools::ParseExtensions::TryIntParse;

std::int32_t IntParse(std::string_view text, std::int32_t defaultValue = 0);

}  // namespace CustomEditor::Utils::ParseExtensions

namespace ToolsCollection::ParseExtensions {

using Tools::ParseExtensions::BoolParse;
using Tools::ParseExtensions::FloatParse;
using Tools::ParseExtensions::TryBoolParse;
using Tools::ParseExtensions::TryFloatParse;
using Tools::ParseExtensions::TryIntParse;

std::int32_t IntParse(std::string_view text);
// See Type::Parse.
Tools::Value EnumParse(std::string_view text, const Tools::Type& type);
// Like ParseEntered. Types that it can't read give their default value if Type::IsValue is true.
Tools::Value ValueParse(std::string_view text, const Tools::Type& type);

}  // namespace ToolsCollection::ParseExtensions
