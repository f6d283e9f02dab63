#pragma once

#include <vector>

#include "events/Event.h"
#include "scene/Ref.h"
#include "widgets/Text.h"

namespace Quenvale::Emberfield::Model {
class TimeManager;
}

namespace Quenvale::Emberfield::Utils {

// Lets an amount in a text run to its new value, in a second of the battle's time. Its owner is the view that
// shows the text.
class SmoothCountText final {
 public:
  SmoothCountText(Engine::Text& text, const Model::TimeManager& timeManager)
      : texts{text}, timeManager(timeManager) {}
  SmoothCountText(const SmoothCountText&) = delete;
  SmoothCountText& operator=(const SmoothCountText&) = delete;

  void SetValue(double newEndValue, bool force);  // forced, it jumps
  void ShowAlsoIn(Engine::Text& other);           // from now on, as long as that exists
  void Dispose() { frames.Remove(); }             // stops where it is

  Engine::Lifetime lifetime;

 private:
  void OnFrame();
  void Show(double value);

  std::vector<Engine::Ref<Engine::Text>> texts;
  const Model::TimeManager& timeManager;
  double endValue = 0;
  double currentValue = 0;
  double delta = 0;
  float timer = 0;  // seconds since it began to run
  Engine::Subscription frames;
};

}  // namespace Quenvale::Emberfield::Utils
