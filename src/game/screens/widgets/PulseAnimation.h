#pragma once

#include "scene/Component.h"
#include "scene/SceneObject.h"

namespace Quenvale::Emberfield::Utils {

// Makes its picture pulse several times, rest, and pulse again, as long as it is active.
class PulseAnimation final : public Engine::Component {
 public:
  void Describe(Engine::Fields& field) override;

 protected:
  void OnEnabled() override;
  void OnDisabled() override;

 private:
  void Pulse();
  void Rest();

  float time = 5;  // seconds that all pulses take together
  float secondsBetweenAnims = 1;
  int repeats = 5;
  float strength = 10;  // the scale at the top of a pulse
  Engine::Ref<Engine::SceneObject> rectTransform;
  float halfPulseTime = 0;
};

}  // namespace Quenvale::Emberfield::Utils
