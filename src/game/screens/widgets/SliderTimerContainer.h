#pragma once

#include <cstdint>
#include <memory>

#include "events/Event.h"
#include "game/model/utilities/Timer.h"
#include "scene/Component.h"
#include "widgets/Slider.h"
#include "widgets/Text.h"

namespace Quenvale::Emberfield::Utils {

// A bar that gets shorter until a time is over. All times are seconds of the game clock.
class SliderTimerContainer final : public Engine::Component {
 public:
  Engine::Event<> OnComplete;  // the time is over; raised at once if it is 0

  void StartTimer(std::int64_t startTime, std::int64_t completeTime);
  void StopTimer();  // without completing it
  void InstantComplete();
  void AddTime(std::int64_t seconds);  // to the time that is left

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
