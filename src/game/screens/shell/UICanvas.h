#pragma once

#include "navigation/router/RoutContainer.h"
#include "navigation/router/RouterService.h"

namespace Quenvale::Emberfield::UI {

// The base of every screen of the game. Whoever overrides Init awaits the one here first.
class UICanvas : public ::Emberfield::Services::Router::RoutContainer {
 public:
  Engine::Task<> Init() override;

 protected:
  ::Emberfield::Services::Router::RouterService& Router() const { return *router; }
  // Closes this screen, also when others lie above it.
  void Close() { Router().Close(Key()); }

 private:
  ::Emberfield::Services::Router::RouterService* router = nullptr;
};

}  // namespace Quenvale::Emberfield::UI
