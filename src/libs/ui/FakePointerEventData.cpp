#include "libs/ui/FakePointerEventData.h"

#include "application/Application.h"
#include "input/Input.h"

namespace Quenvale::GameCore {

Engine::PointerEvent FakePointerEventData::Generate() {
  constexpr int fingers = 10;
  const auto& input = Engine::The<Engine::Input>();
  Engine::PointerEvent event;
  int finger = 0;
  while (finger < fingers && !input.IsHeld(finger)) ++finger;
  if (finger < fingers) event.position = input.PointerPosition(finger);
  return event;
}

}  // namespace Quenvale::GameCore
