#include "game/screens/widgets/SliderTimerContainer.h"

#include <algorithm>
#include <string>

#include "application/Application.h"
#include "frame/Clock.h"
#include "scene/ComponentType.h"
#include "scene/SceneObject.h"

namespace Quenvale::Emberfield::Utils {
namespace {

const Engine::ComponentType<SliderTimerContainer> sliderTimerContainerType;

}  // namespace

void SliderTimerContainer::StartTimer(std::int64_t startTime, std::int64_t completeTime) {
  if (startTime >= completeTime) return OnComplete.Raise();
  timer = std::make_unique<Timer>(static_cast<double>(std::max<std::int64_t>(startTime, 0)),
                                  static_cast<double>(completeTime), [this] { OnComplete.Raise(); });
  slider->SetLimits(0, static_cast<float>(completeTime - startTime));
  ShowTime();
  Object().SetActive(true);
}

void SliderTimerContainer::StopTimer() {
  timer.reset();
  slider->SetValue(0);
}

void SliderTimerContainer::InstantComplete() {
  if (!timer) return;
  timer->Complete();
  timer->AssessTime();
}

void SliderTimerContainer::AddTime(std::int64_t seconds) {
  if (timer) timer->AddTime(static_cast<double>(seconds));
}

// The game clock only counts whole seconds. Between them, the bar moves with each frame.
void SliderTimerContainer::OnFrame() {
  if (!timer) return;
  slider->SetValue(slider->Value() - Engine::The<Engine::Clock>().FrameTime());
  timer->AssessTime();
  if (!timer || timer->CountdownValue() == lastTime) return;
  ShowTime();
}

void SliderTimerContainer::ShowTime() {
  lastTime = timer->CountdownValue();
  slider->SetValue(static_cast<float>(lastTime));
  if (seconds) seconds->SetText(std::to_string(lastTime));
}

}  // namespace Quenvale::Emberfield::Utils
