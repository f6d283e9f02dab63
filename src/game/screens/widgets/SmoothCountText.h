#pragma once

#include "events/Event.h"
#include "scene/Ref.h"
#include "widgets/Text.h"

namespace Quenvale::Emberfield::Model {
class TimeManager;
}

namespace Quenvale::Emberfield::Utils {

// Lets a number in a text run to its new value, in a second of the battle's time. Its owner is the view that
// shows the text.
class SmoothCountText final {
 public:
  SmoothCountText(Engine::Text& text, const Model::TimeManager& timeManager)
      : text(text), timeManager(timeManager) {}
  SmoothCountText(const SmoothCountText&) = delete;
  SmoothCountText& operator=(const SmoothCountText&) = delete;

  void SetValue(double newEndValue, bool force);  // forced, it jumps
  void Dispose() { frames.Remove(); }             // stops where it is

  Engine::Lifetime lifetime;

 private:
  void OnFrame();
  void Show(double value);

  Engine::Ref<Engine::Text> text;
  const Model::TimeManager& timeManager;
  double endValue = 0;
  double currentValue = 0;
  double delta = 0;
  float timer = 0;  // seconds since it began to run
  Engine::Subscription frames;
};

}  // namespace Quenvale::Emberfield::Utils
