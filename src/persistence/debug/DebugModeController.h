#pragma once

#include <map>
#include <string>

#include "scene/Component.h"

namespace Quenvale::GameCore::Features::DebugMode {

// The base of the panel with which a game is tested. It stands on the root of its template.
class DebugModeController : public Engine::Component {
 public:
  // Called once, before the panel is used, with IGameAdapter::GetDebugModeData: more lines to show.
  virtual void Inject(const std::map<std::string, std::string>& debugModeData) = 0;
};

}  // namespace Quenvale::GameCore::Features::DebugMode
