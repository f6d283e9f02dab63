#pragma once

#include "widgets/Selectable.h"
#include "widgets/Slider.h"

namespace Engine {

// Lets a finger set the slider on its object. Most sliders are only bars and have none, so that lists can be
// dragged over them.
class SliderControl final : public Selectable, public DragHandler {
 public:
  void OnPointerDown(const PointerEvent& event) override;
  void OnDrag(const PointerEvent& event) override;

 protected:
  void OnCreated() override;

 private:
  void Follow(const PointerEvent& event);

  Ref<Slider> slider;
};

}  // namespace Engine
