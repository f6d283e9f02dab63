#include "frame/Clock.h"

#include <algorithm>
#include <ctime>

#include "application/Application.h"

namespace Engine {
namespace {

constexpr float kLongestScaledFrame = 0.1f;

double Reading(clockid_t clock) {
  timespec reading{};
  clock_gettime(clock, &reading);
  return static_cast<double>(reading.tv_sec) + static_cast<double>(reading.tv_nsec) * 1e-9;
}

}  // namespace

Clock::Clock()
    : simulated(Application::Current().GetOptions().headless),
      lastReading(Reading(CLOCK_MONOTONIC)),
      simulatedUnix(Application::Current().GetOptions().now.value_or(Reading(CLOCK_REALTIME))),
      simulatedBoot(Reading(CLOCK_BOOTTIME)) {}

double Clock::UnixTime() const {
  return simulated ? simulatedUnix : Reading(CLOCK_REALTIME);
}

void Clock::Simulate(double unixTime, double bootTime) {
  simulatedUnix = unixTime;
  simulatedBoot = bootTime;
}

int Clock::ZoneOffset(double unixTime) const {
  const auto moment = static_cast<std::time_t>(unixTime);
  std::tm local{};
  return localtime_r(&moment, &local) ? static_cast<int>(local.tm_gmtoff) : 0;
}

double Clock::BootTime() const {
  return simulated ? simulatedBoot : Reading(CLOCK_BOOTTIME);
}

void Clock::Skip(double seconds) {
  simulatedUnix += seconds;
  simulatedBoot += seconds;
}

void Clock::BeginFrame(double simulatedSeconds) {
  double elapsed = simulatedSeconds;
  if (simulated) {
    Skip(elapsed);
  } else {
    const double reading = Reading(CLOCK_MONOTONIC);
    elapsed = reading - lastReading;
    lastReading = reading;
  }
  realFrameTime = static_cast<float>(elapsed);
  frameTime = std::min(realFrameTime * timeScale, kLongestScaledFrame);
  realTime += elapsed;
  time += static_cast<double>(frameTime);
  ++frameCount;
}

void Clock::ForgetElapsed() {
  lastReading = Reading(CLOCK_MONOTONIC);
}

}  // namespace Engine
