#pragma once

#include <string_view>

namespace Quenvale::GameCore {

struct CommonKeys {
  static constexpr std::string_view osName = "and";  // sent as the operating system, on all devices
};

struct Keys {
  static constexpr std::string_view SafeAreaCoreDataKey = "core";
  static constexpr std::string_view SafeAreaGameDataKey = "game";
  static constexpr std::string_view DropSystemTagKey = "core";
};

}  // namespace Quenvale::GameCore
