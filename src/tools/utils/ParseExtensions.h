#pragma once

#include <cstdint>
#include <string_view>

#include "tools/reflection/Members.h"

// Reads what people have typed: blanks around it don't matter, nor whether a comma or a dot stands before the
// decimals. Try... tells whether there was anything to read, the others give 0, or false, for all else.
namespace Tools::ParseExtensions {

bool TryIntParse(std::string_view text, std::int32_t& result);
bool TryFloatParse(std::string_view text, float& result);
float FloatParse(std::string_view text);

bool TryBoolParse(std::string_view text, bool& result);
bool BoolParse(std::string_view text);

// As one of the types in which a person can enter something: a text, a number, a boolean or an enumeration.
// Nothing for other types.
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
// What the text names or numbers, otherwise the first value.
Tools::Value EnumParse(std::string_view text, const Tools::Type& type);
// Other structures get their default value, and what is no value stays nothing.
Tools::Value ValueParse(std::string_view text, const Tools::Type& type);

}  // namespace ToolsCollection::ParseExtensions
