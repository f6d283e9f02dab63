/*
 * Passes each click of the button to InputFieldDelayController, which activates the text field and
 * remembers the button, instead of activating the field here.
 */
#include "libs/ui/InputFieldButton.h"

#include "libs/ui/InputFieldDelayController.h"
#include "scene/ComponentType.h"

namespace Quenvale::GameCore {
namespace {
const Engine::ComponentType<InputFieldButton> inputFieldButtonType;
}

void InputFieldButton::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, button, inputField);
}

void InputFieldButton::OnCreated() {
  button->Clicked.Add(*this, [this] { InputFieldDelayController::OnInputFieldClicked(*this); });
}

}  // namespace Quenvale::GameCore
