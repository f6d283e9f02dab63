#pragma once

#include <vector>

#include "libs/collections/RandomUtils.h"
#include "tools/collections/ListExtensions.h"

namespace CustomEditor::Utils::RandUtils {

// From 0 (never) to 1 (always).
inline bool CheckChance(float chance) {
  return Quenvale::GameCore::RandomUtils::GetBoolFromProbability(chance);
}
// The default value if the list is empty.
template <class T>
T RandomItem(const std::vector<T>& items) {
  return Tools::ListExtensions::RandomValue(items);
}

}  // namespace CustomEditor::Utils::RandUtils

namespace ToolsCollection::RandUtils {
using CustomEditor::Utils::RandUtils::CheckChance;
}
