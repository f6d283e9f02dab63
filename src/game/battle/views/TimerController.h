#pragma once

#include "scene/Component.h"
#include "widgets/Slider.h"

namespace Quenvale::Emberfield::ECS {

// A bar that shows how much time is left.
class TimerController final : public Engine::Component {
 public:
  void UpdateView(double value, double maxValue);

  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, slider); }

 private:
  Engine::Ref<Engine::Slider> slider;
};

}  // namespace Quenvale::Emberfield::ECS
