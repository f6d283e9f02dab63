#include "ui/backpress/BackPressBehaviour.h"

#include "application/Application.h"
#include "input/Input.h"

namespace Quenvale::GameCore::Features::BackPress {

void BackPressBehaviour::OnFrame() {
  if (feature && Engine::The<Engine::Input>().BackPressed()) feature->ProcessBackPress();
}

}  // namespace Quenvale::GameCore::Features::BackPress
