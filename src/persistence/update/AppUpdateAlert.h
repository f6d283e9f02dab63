#pragma once

#include <memory>

#include "application/Application.h"
#include "ui/alerts/Alert.h"

namespace Quenvale::GameCore::Features::AppUpdate {

// Tells the player to update the game. The alert can't be closed, and only leads to the store.
struct AppUpdateAlert final : Alerts::Alert {
  static std::shared_ptr<AppUpdateAlert> Instance() {
    auto& instance = Engine::The<std::shared_ptr<AppUpdateAlert>>();
    if (!instance) instance = std::make_shared<AppUpdateAlert>();
    return instance;
  }
};

}  // namespace Quenvale::GameCore::Features::AppUpdate
