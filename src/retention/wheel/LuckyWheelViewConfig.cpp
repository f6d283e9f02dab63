/*
 * Finds the look of a prize type in the list from the settings.
 */
#include "retention/wheel/LuckyWheelViewConfig.h"

#include "libs/collections/FindFirstWith.h"

namespace Quenvale::GameCore::Features::LuckyWheel {
namespace {

const Engine::SettingsType<LuckyWheelViewConfig> luckyWheelViewConfigType;

}  // namespace

LuckyWheelViewConfiguration LuckyWheelViewConfig::Of(std::int32_t itemType) const {
  const auto* found = FindFirstWith(itemsView, &LuckyWheelViewConfiguration::itemType, itemType);
  // The fallback has only itemType set, so callers get a usable value for unknown types.
  return found ? *found : LuckyWheelViewConfiguration{.itemType = itemType};
}

}  // namespace Quenvale::GameCore::Features::LuckyWheel
