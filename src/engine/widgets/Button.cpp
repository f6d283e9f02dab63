#include "widgets/Button.h"

#include "application/Application.h"
#include "scene/ComponentType.h"
#include "scene/Operation.h"
#include "sound/Sound.h"

namespace Engine {
namespace {

const ComponentType<Button> buttonType;

}  // namespace

void Button::OnPointerClick(const PointerEvent&) {
  if (!TakesInput()) return;
  The<Sound>().Play(sound);
  Clicked.Raise();
}

void Button::Describe(Fields& field) {
  Selectable::Describe(field);
  ENGINE_FIELDS(field, sound);
  field("clicked", Clicked);
}

}  // namespace Engine
