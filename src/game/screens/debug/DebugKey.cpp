#include "game/screens/debug/DebugKey.h"

#include "application/Application.h"
#include "input/FunctionKeys.h"
#include "persistence/debug/DebugModeController.h"
#include "scene/ComponentType.h"
#include "scene/SceneObject.h"

namespace Quenvale::Emberfield::UI::Debug {
namespace {

const Engine::ComponentType<DebugKey> type;

}  // namespace

void DebugKey::OnStart() {
  Engine::The<Engine::FunctionKeys>().Pressed.Add(*this, [this](int key) {
    if (key == 1) Toggle();
  });
}

void DebugKey::Toggle() {
  const bool wasOpen = shown && shown->IsActive();  // its own button only hides it
  Engine::Destroy(shown);
  if (wasOpen) return;
  shown = panel.Create(Object());
  shown->Get<GameCore::Features::DebugMode::DebugModeController>().Inject({});
}

}  // namespace Quenvale::Emberfield::UI::Debug
