#include "ui/widgets/StateExtendedInputField.h"

#include "scene/ComponentType.h"

namespace Quenvale::GameCore::Views {
namespace {

const Engine::ComponentType<StateExtendedInputField> stateExtendedInputFieldType;

}  // namespace

void StateExtendedInputField::OnStart() {
  background = AtlasImage(dynamic_cast<Engine::Image*>(Target().Find()));
  UpdateVisualState();
}

void StateExtendedInputField::ShowLook(Look newLook) {
  TextInput::ShowLook(newLook);
  UpdateVisualState();
}

void StateExtendedInputField::SetIsOnError(bool value) {
  if (isOnError == value) return;
  isOnError = value;
  UpdateVisualState();
}

void StateExtendedInputField::UpdateVisualState() {
  const State wanted = WantedState();
  if (!background.Image() || wanted == currentState) return;
  currentState = wanted;
  ShowState(wanted);
}

StateExtendedInputField::State StateExtendedInputField::WantedState() const {
  if (isOnError) return State::Error;
  if (IsFocused()) return State::Active;
  return GetText().empty() ? State::Empty : State::Filled;
}

void StateExtendedInputField::ShowState(State state) {
  if (!background.Image()) return;
  const StateLook& look = LookOf(state);
  background.Image()->SetColor(look.fieldColor);
  if (Placeholder()) Placeholder()->SetColor(look.hintTextColor);
  Engine::Detach(background.Show(look.bgSpriteName));
}

const StateExtendedInputField::StateLook& StateExtendedInputField::LookOf(State state) const {
  switch (state) {
    case State::Filled:
      return filled;
    case State::Error:
      return error;
    case State::Active:
      return active;
    default:
      return empty;
  }
}

void StateExtendedInputField::Describe(Engine::Fields& field) {
  TextInput::Describe(field);
  field("emptyFieldBgSpriteName", empty.bgSpriteName);
  field("filledFieldBgSpriteName", filled.bgSpriteName);
  field("errorFieldBgSpriteName", error.bgSpriteName);
  field("activeFieldBgSpriteName", active.bgSpriteName);
  field("emptyFieldColor", empty.fieldColor);
  field("filledFieldColor", filled.fieldColor);
  field("errorFieldColor", error.fieldColor);
  field("activeFieldColor", active.fieldColor);
  field("emptyHintTextColor", empty.hintTextColor);
  field("filledHintTextColor", filled.hintTextColor);
  field("errorHintTextColor", error.hintTextColor);
  field("activeHintTextColor", active.hintTextColor);
}

}  // namespace Quenvale::GameCore::Views
