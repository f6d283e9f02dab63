/*
 * Keeps one shared record of the clicked button. A click stores the button, and a routine run on
 * it activates its field and clears the record a frame later.
 */
#include "libs/ui/InputFieldDelayController.h"

#include "application/Application.h"
#include "frame/Wait.h"

namespace Quenvale::GameCore {
namespace {

struct ClickedButton {
  Engine::Ref<InputFieldButton> inputFieldButton;
};

Engine::Task<> Activate(Engine::Ref<InputFieldButton> button) {
  button->Activate();
  co_await Engine::NextFrame();
  Engine::The<ClickedButton>().inputFieldButton = {};
}

}  // namespace

void InputFieldDelayController::OnInputFieldClicked(InputFieldButton& button) {
  auto& clicked = Engine::The<ClickedButton>().inputFieldButton;
  // Otherwise the earlier button's routine could clear the record after it has passed to this
  // click.
  if (clicked) clicked->StopRoutines();
  clicked = button;
  button.StopRoutines();
  button.Run(Activate(button));
}

InputFieldButton* InputFieldDelayController::Current() {
  return Engine::The<ClickedButton>().inputFieldButton.Find();
}

}  // namespace Quenvale::GameCore
