#include "game/screens/tutorial/ITutorialTarget.h"

#include "application/Application.h"
#include "game/input/TapInput.h"
#include "scene/Scenes.h"

namespace Quenvale::Emberfield::UI::Tutorial {

Engine::Ref<TapHandler> BattleTapTarget() {
  const auto tapInput = Engine::The<Engine::Scenes>().FindFirst<ECS::TapInput>();
  TapHandler* handler = tapInput ? tapInput->TapHandler() : nullptr;
  return handler ? Engine::Ref<TapHandler>(*handler) : Engine::Ref<TapHandler>();
}

}  // namespace Quenvale::Emberfield::UI::Tutorial
