#include "game/model/utilities/Timer.h"

#include <algorithm>
#include <limits>
#include <utility>

#include "application/Application.h"
#include "core/clock/TimeModule.h"
#include "frame/FrameLoop.h"
#include "text/Numbers.h"

namespace Quenvale::Emberfield::Utils {
namespace {

double Now() {
  return static_cast<double>(GameCore::Features::Chronometer::TimeModule::TotalTime());
}

}  // namespace

Timer::Timer(double startTime, double endTime, std::function<void()> onElapsed)
    : startTime(startTime), callback(std::move(onElapsed)) {
  SetTime(endTime);
  frames = Engine::The<Engine::FrameLoop>().PreUpdate.Add(*this, &Timer::OnFrame);
}

Timer::Timer(double delay, std::function<void()> onElapsed)
    : Timer(Now(), Now() + delay, std::move(onElapsed)) {}

std::int64_t Timer::CountdownValue() const {
  return Engine::ToInt64Saturated(std::max(endTime - Now(), 0.0));
}

std::int64_t Timer::TimerValue() const {
  return Engine::ToInt64Saturated(std::max(Now() - startTime, 0.0));
}

double Timer::NormalizedProgress() const {
  if (endTime <= startTime) return 0;
  return std::clamp(1 - (Now() - startTime) / (endTime - startTime), 0.0, 1.0);
}

void Timer::SetTime(double newTime) {
  endTime = std::clamp(newTime, 0.1, std::numeric_limits<double>::max());
}

void Timer::Complete() {
  SetTime(Now());
}

bool Timer::AssessTime() {
  if (stopped || endTime > Now()) return false;
  stopped = true;
  // The callback may destroy this timer, and itself with it.
  if (const auto call = std::move(callback)) call();
  return true;
}

void Timer::OnFrame() {
  if (stopped) return Dispose();
  AssessTime();
}

}  // namespace Quenvale::Emberfield::Utils
