#include "tools/services/ContextDebug.h"

#include "application/Application.h"

namespace ToolsCollection::ContextDebug {
namespace {

struct Switch {
  bool isOn = true;
};

}  // namespace

void SetDebugState(bool state) {
  Engine::The<Switch>().isOn = state;
  Engine::The<Engine::Log>().SetEnabled(state);
}

bool IsOn() {
  return Engine::The<Switch>().isOn;
}

}  // namespace ToolsCollection::ContextDebug
