/*
 * Chooses the input type of the text field on the same object once, at the start; an object
 * without a text field is left alone.
 */
#include "libs/ui/InputFieldConfigurator.h"

#include "scene/ComponentType.h"
#include "scene/SceneObject.h"
#include "widgets/TextInput.h"

namespace Quenvale::GameCore {
namespace {
const Engine::ComponentType<InputFieldConfigurator> inputFieldConfiguratorType;
}

void InputFieldConfigurator::OnStart() {
  using enum Engine::TextInput::InputType;
  const auto inputField = Object().Find<Engine::TextInput>();
  if (inputField) inputField->SetInputType(inputField->HidesKeyboardLine() ? Standard : AutoCorrect);
}

}  // namespace Quenvale::GameCore
