#pragma once

#include <cstdint>
#include <memory>

#include "events/Event.h"
#include "game/model/utilities/Timer.h"
#include "scene/Component.h"
#include "widgets/Slider.h"
#include "widgets/Text.h"

namespace Quenvale::Emberfield::Utils {

// A bar that runs out with a span of the game clock. Times are seconds of that clock.
class SliderTimerContainer final : public Engine::Component {
 public:
  Engine::Event<> OnComplete;  // the span is over; at once if there is none

  void StartTimer(std::int64_t startTime, std::int64_t completeTime);
  void StopTimer();  // without completing it
  void InstantComplete();
  void AddTime(std::int64_t seconds);  // to what is left, if it runs

  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, slider, seconds); }

 private:
  void OnFrame() override;
  void ShowTime();

  Engine::Ref<Engine::Slider> slider;
  Engine::OptionalRef<Engine::Text> seconds;
  std::unique_ptr<Timer> timer;
  std::int64_t lastTime = 0;  // the whole second that was shown last
};

}  // namespace Quenvale::Emberfield::Utils
