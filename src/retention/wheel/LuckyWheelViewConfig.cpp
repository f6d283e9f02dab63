#include "retention/wheel/LuckyWheelViewConfig.h"

#include <algorithm>

namespace Quenvale::GameCore::Features::LuckyWheel {
namespace {

const Engine::SettingsType<LuckyWheelViewConfig> type;

}  // namespace

LuckyWheelViewConfiguration LuckyWheelViewConfig::Of(std::int32_t itemType) const {
  const auto found = std::ranges::find(itemsView, itemType, &LuckyWheelViewConfiguration::itemType);
  return found != itemsView.end() ? *found : LuckyWheelViewConfiguration{.itemType = itemType};
}

}  // namespace Quenvale::GameCore::Features::LuckyWheel
