#pragma once

#include <map>
#include <string>

#include "scene/Component.h"

namespace Quenvale::GameCore::Features::DebugMode {

// The base of the panel with which a game is tested. It stands on the root of its template.
class DebugModeController : public Engine::Component {
 public:
  // Once, before it is used. The data are lines that the game adapter wants to be seen.
  virtual void Inject(const std::map<std::string, std::string>& debugModeData) = 0;
};

}  // namespace Quenvale::GameCore::Features::DebugMode
