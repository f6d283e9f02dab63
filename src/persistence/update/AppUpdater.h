#pragma once

#include "application/Application.h"
#include "core/results/DelegateUtils.h"
#include "persistence/plugin/PhonePlugin.h"

namespace Quenvale::GameCore::Features::AppUpdate {

// Looks for updates of the game and starts them, as far as the phone can do that by itself.
class AppUpdater {
 public:
  void CheckUpdate(Block<> onDetected, Block<> onNotDetected, FailBlock onFail) const {
    Engine::The<PhonePlugin>().CheckUpdates(std::move(onDetected), std::move(onNotDetected),
                                            std::move(onFail));
  }
  bool CanStartUpdate() const { return Engine::The<PhonePlugin>().CanStartImmediateUpdate(); }
  void StartUpdate(Block<> onStart, FailBlock onFail) const {
    if (!CanStartUpdate()) {
      return DelegateUtils::SafeInvoke(onFail, kUnknownError, "Can't start immediate update");
    }
    Engine::The<PhonePlugin>().UpdateImmediate(std::move(onStart), std::move(onFail));
  }
};

}  // namespace Quenvale::GameCore::Features::AppUpdate
