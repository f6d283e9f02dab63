#include "game/screens/widgets/TimerContainer.h"

#include <algorithm>

#include "frame/Wait.h"
#include "game/screens/widgets/TimeText.h"
#include "scene/ComponentType.h"
#include "scene/Operation.h"
#include "scene/SceneObject.h"

namespace Quenvale::Emberfield::Utils {
namespace {

const Engine::ComponentType<TimerContainer> timerContainerType;
const Engine::Operation setMultiplier("SetMultiplier", &TimerContainer::SetMultiplier);

}  // namespace

void TimerContainer::StartTimer(std::int64_t startTime, std::int64_t completeTime, bool isCountdown) {
  if (startTime >= completeTime) return Complete();
  StopRoutines();
  timeCycle = false;
  countdown = isCountdown;
  timer = std::make_unique<Timer>(static_cast<double>(std::max<std::int64_t>(startTime, 0)),
                                  static_cast<double>(completeTime), [this] { Complete(); });
  Object().SetActive(true);
  UpdateText();
}

void TimerContainer::StopTimer() {
  StopRoutines();
  timer.reset();
  time->SetText("");
}

void TimerContainer::InstantComplete() {
  if (!timer) return;
  timer->Complete();
  timer->AssessTime();
}

std::int64_t TimerContainer::GetRemainTime() const {
  return timer ? timer->CountdownValue() : 0;
}

void TimerContainer::UpdateText() {
  if (timer) timer->AssessTime();
  if (!timer) return;  // a listener of OnComplete may have stopped it

  const std::int64_t seconds = countdown ? timer->CountdownValue() : timer->TimerValue();
  if (multiplier <= 0) {
    time->SetText(TimeText(seconds));
  } else if (!timeCycle) {
    Run(Replay(static_cast<double>(seconds)));
  }
  if (!countdown || seconds > 0) return;
  time->SetText("");
  timeCycle = false;
  Object().SetActive(false);
}

void TimerContainer::Complete() {
  multiplier = 0;
  OnComplete.Raise();
}

Engine::Task<> TimerContainer::Replay(double seconds) {
  timeCycle = true;
  const float speed = multiplier;
  for (double shown = seconds * speed; shown >= 0 && timer; --shown) {
    time->SetText(TimeText(shown));
    co_await Engine::Seconds(1 / speed);
  }
}

}  // namespace Quenvale::Emberfield::Utils
