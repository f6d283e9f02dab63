#pragma once

#include <string>
#include <utility>

#include "core/adapters/AppTrackingStatus.h"
#include "core/results/Callbacks.h"
#include "scene/Component.h"

namespace Quenvale::GameCore::Features::AppTracking {

// Receives one answer of native code, which can only send messages to scene objects, and then destroys its
// own.
class AppTrackingRequestBehaviour final : public Engine::Component {
 public:
  void SetSuccessHandler(Block<AppTrackingStatus> handler) { successHandler = std::move(handler); }
  void SetFailHandler(FailBlock handler) { failHandler = std::move(handler); }

  void HandleSuccess(const std::string& statusName);
  void HandleFail();

 private:
  Block<AppTrackingStatus> successHandler;
  FailBlock failHandler;
};

}  // namespace Quenvale::GameCore::Features::AppTracking
