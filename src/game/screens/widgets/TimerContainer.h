#pragma once

#include <cstdint>
#include <memory>

#include "events/Event.h"
#include "frame/Task.h"
#include "game/model/utilities/Timer.h"
#include "scene/Component.h"
#include "widgets/Text.h"

namespace Quenvale::Emberfield::Utils {

// A text that counts the seconds of a time up or down. After counting down, it hides itself. All times are
// seconds of the game clock.
class TimerContainer final : public Engine::Component {
 public:
  Engine::Event<> OnComplete;  // the time is over; raised at once if it is 0

  void StartTimer(std::int64_t startTime, std::int64_t completeTime, bool isCountdown);
  void StopTimer();  // without completing it
  void InstantComplete();
  std::int64_t GetRemainTime() const;  // 0 without a timer

  // Makes the text count down `value` times as fast, from `value` times as many seconds. 0 switches that off.
  void SetMultiplier(float value) { multiplier = value; }

  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, time); }

 private:
  void OnFrame() override { UpdateText(); }
  void UpdateText();
  void Complete();
  Engine::Task<> Replay(double seconds);

  Engine::Ref<Engine::Text> time;
  bool countdown = false;
  bool timeCycle = false;  // whether the fast count runs
  float multiplier = 0;
  std::unique_ptr<Timer> timer;
};

}  // namespace Quenvale::Emberfield::Utils
