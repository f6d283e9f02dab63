#pragma once

#include <cstdint>

namespace CustomEditor::Utils::EnumExtensions {

// Whether the values have a bit in common.
template <class Enum>
bool CheckFlag(Enum value, Enum other) {
  return (static_cast<std::int32_t>(value) & static_cast<std::int32_t>(other)) != 0;
}

}  // namespace CustomEditor::Utils::EnumExtensions

namespace ToolsCollection {
namespace EnumExtensions = CustomEditor::Utils::EnumExtensions;
}
