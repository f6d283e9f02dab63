#include "widgets/Button.h"

#include "scene/ComponentType.h"
#include "scene/Operation.h"

namespace Engine {
namespace {

const ComponentType<Button> buttonType;

}  // namespace

void Button::OnPointerClick(const PointerEvent&) {
  if (TakesInput()) Clicked.Raise();
}

void Button::Describe(Fields& field) {
  Selectable::Describe(field);
  field("clicked", Clicked);
}

}  // namespace Engine
