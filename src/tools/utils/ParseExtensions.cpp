#include "tools/utils/ParseExtensions.h"

#include <cmath>
#include <limits>
#include <string>

#include "text/Numbers.h"
#include "text/Unicode.h"

namespace Tools::ParseExtensions {

bool TryIntParse(std::string_view text, std::int32_t& result) {
  const auto number = Engine::ParseInt(text);
  result = number.value_or(0);
  return number.has_value();
}

bool TryFloatParse(std::string_view text, float& result) {
  auto number = Engine::ParseDouble(text);
  if (!number && text.find('.') == std::string_view::npos) {
    number = Engine::ParseDouble(Engine::ReplaceAll(text, ",", "."));
  }
  constexpr double kHighest = std::numeric_limits<float>::max();
  if (number && std::isfinite(*number) && std::abs(*number) > kHighest) number.reset();
  result = static_cast<float>(number.value_or(0));
  return number.has_value();
}

float FloatParse(std::string_view text) {
  float result = 0;
  TryFloatParse(text, result);
  return result;
}

bool TryBoolParse(std::string_view text, bool& result) {
  text = Engine::Trim(text);
  result = Engine::EqualsIgnoringCase(text, "true");
  return result || Engine::EqualsIgnoringCase(text, "false");
}

bool BoolParse(std::string_view text) {
  bool result = false;
  TryBoolParse(text, result);
  return result;
}

Value ParseEntered(std::string_view text, const Type& type) {
  if (&type == &TypeOf<std::string>()) return text;
  if (&type == &TypeOf<std::int32_t>()) return Engine::ParseInt(text).value_or(0);
  if (&type == &TypeOf<float>()) return FloatParse(text);
  if (&type == &TypeOf<bool>()) return BoolParse(text);
  if (type.IsEnum()) return type.Parse(text);
  return {};
}

}  // namespace Tools::ParseExtensions

namespace CustomEditor::Utils::ParseExtensions {

std::int32_t IntParse(std::string_view text, std::int32_t defaultValue) {
  return Engine::ParseInt(text).value_or(defaultValue);
}

}  // namespace CustomEditor::Utils::ParseExtensions

namespace ToolsCollection::ParseExtensions {

std::int32_t IntParse(std::string_view text) {
  return Engine::ParseInt(text).value_or(0);
}

Tools::Value EnumParse(std::string_view text, const Tools::Type& type) {
  return type.Parse(text);
}

Tools::Value ValueParse(std::string_view text, const Tools::Type& type) {
  if (Tools::Value entered = Tools::ParseExtensions::ParseEntered(text, type)) return entered;
  return type.IsValue() ? type.Create() : Tools::Value();
}

}  // namespace ToolsCollection::ParseExtensions
