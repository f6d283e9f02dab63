#pragma once

#include <cstdint>
#include <string>
#include <utility>

#include "libs/collections/RandomUtils.h"
#include "tools/collections/ListExtensions.h"
#include "tools/reflection/Attribute.h"

namespace CustomEditor::Utils {

// What an editor shows beside a field.
class CustomHintAttribute final : public Tools::Attribute {
 public:
  explicit CustomHintAttribute(std::string tooltip) : tooltip(std::move(tooltip)) {}
  std::string tooltip;
};

namespace EnumExtensions {

// Whether they have a bit in common.
template <class Enum>
bool CheckFlag(Enum value, Enum other) {
  return (static_cast<std::int32_t>(value) & static_cast<std::int32_t>(other)) != 0;
}

}  // namespace EnumExtensions

namespace RandUtils {

inline bool CheckChance(float chance) {
  return Quenvale::GameCore::RandomUtils::GetBoolFromProbability(chance);
}
inline constexpr auto RandomItem = [](const auto& items) {
  return Tools::ListExtensions::RandomValue(items);
};

}  // namespace RandUtils

}  // namespace CustomEditor::Utils

namespace ToolsCollection {

namespace EnumExtensions = CustomEditor::Utils::EnumExtensions;
namespace RandUtils {
using CustomEditor::Utils::RandUtils::CheckChance;
}

}  // namespace ToolsCollection
