#pragma once

#include <string_view>

namespace Quenvale::GameCore {

struct CommonKeys {
  static constexpr std::string_view osName = "and";  // the operating system's code in requests to our servers
};

// Names by which screen fitting and reward drops find what belongs to them.
struct Keys {
  static constexpr std::string_view SafeAreaCoreDataKey = "core";
  static constexpr std::string_view SafeAreaGameDataKey = "game";
  static constexpr std::string_view DropSystemTagKey = "core";
};

}  // namespace Quenvale::GameCore
