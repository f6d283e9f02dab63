#pragma once

#include <functional>
#include <string>

#include "frame/Task.h"

namespace Quenvale::GameCore {

// External services for crash reports and analytics. There are none yet. A service that needs something from
// the device adds its check here.
struct CloudServices {
  std::function<Engine::Task<std::string>()> FindProblem;  // gives an empty text if all is available
};

}  // namespace Quenvale::GameCore
