#pragma once

#include <cstdint>
#include <memory>

#include "events/Event.h"
#include "frame/Task.h"
#include "game/model/utilities/Timer.h"
#include "scene/Component.h"
#include "widgets/Text.h"

namespace Quenvale::Emberfield::Utils {

// A text that counts a span of the game clock. Counting down, it hides itself at the end. Times are seconds
// of that clock.
class TimerContainer final : public Engine::Component {
 public:
  Engine::Event<> OnComplete;  // the span is over; at once if there is none

  void StartTimer(std::int64_t startTime, std::int64_t completeTime, bool isCountdown);
  void StopTimer();  // without completing it
  void InstantComplete();
  std::int64_t GetRemainTime() const;  // 0 without a timer

  // From now on the text counts down so many times faster, from as many times more; 0 switches that off.
  void SetMultiplier(float value) { multiplier = value; }

  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, time); }

 private:
  void OnFrame() override { UpdateText(); }
  void UpdateText();
  void Complete();
  Engine::Task<> Replay(double seconds);

  Engine::Ref<Engine::Text> time;
  bool countdown = false;
  bool timeCycle = false;  // the fast count is under way
  float multiplier = 0;
  std::unique_ptr<Timer> timer;
};

}  // namespace Quenvale::Emberfield::Utils
