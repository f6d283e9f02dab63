#pragma once

#include <vector>

#include "events/Event.h"
#include "scene/Ref.h"
#include "widgets/Text.h"

namespace Quenvale::Emberfield::Model {
class TimeManager;
}

namespace Quenvale::Emberfield::Utils {

// Counts the amount in a text up or down to its new value, in one second of the battle's time.
class SmoothCountText final {
 public:
  SmoothCountText(Engine::Text& text, const Model::TimeManager& timeManager)
      : texts{text}, timeManager(timeManager) {}
  SmoothCountText(const SmoothCountText&) = delete;
  SmoothCountText& operator=(const SmoothCountText&) = delete;

  void SetValue(double newEndValue, bool force);  // `force`: at once, without counting
  void ShowAlsoIn(Engine::Text& other);           // while the text exists
  void Dispose() { frames.Remove(); }             // stops counting

  Engine::Lifetime lifetime;

 private:
  void OnFrame();
  void Show(double value);

  std::vector<Engine::Ref<Engine::Text>> texts;
  const Model::TimeManager& timeManager;
  double endValue = 0;
  double currentValue = 0;
  double delta = 0;
  float timer = 0;  // seconds since it began to count
  Engine::Subscription frames;
};

}  // namespace Quenvale::Emberfield::Utils
