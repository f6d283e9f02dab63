#pragma once

#include <functional>
#include <string>

#include "frame/Task.h"

namespace Quenvale::GameCore {

// The outside services for crash reports and analytics. None is connected, so nothing that they need is
// missing; one that is puts its own check here.
struct CloudServices {
  std::function<Engine::Task<std::string>()> FindProblem;  // an empty text: all is available
};

}  // namespace Quenvale::GameCore
