#include "widgets/SliderControl.h"

#include "scene/ComponentType.h"
#include "scene/SceneObject.h"

namespace Engine {
namespace {

const ComponentType<SliderControl> sliderControlType;

}  // namespace

void SliderControl::OnCreated() {
  Selectable::OnCreated();
  slider = Object().Get<Slider>();
}

void SliderControl::OnPointerDown(const PointerEvent& event) {
  Selectable::OnPointerDown(event);
  Follow(event);
}

void SliderControl::OnDrag(const PointerEvent& event) {
  Follow(event);
}

void SliderControl::Follow(const PointerEvent& event) {
  if (TakesInput()) slider->SetShare(slider->ShareAt(event.position));
}

}  // namespace Engine
