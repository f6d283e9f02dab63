#include "widgets/Button.h"

#include "scene/ComponentType.h"

namespace Engine {
namespace {

const ComponentType<Button> type;

}  // namespace

void Button::OnPointerClick(const PointerEvent&) {
  if (TakesInput()) Clicked.Raise();
}

}  // namespace Engine
