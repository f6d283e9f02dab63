#include "app/SimulatedClock.h"

#include "application/Application.h"
#include "application/Log.h"
#include "data/Files.h"
#include "data/Json.h"
#include "frame/Clock.h"

namespace App {

using Engine::The;

SimulatedClock::SimulatedClock() {
  Engine::Clock& clock = The<Engine::Clock>();
  if (!clock.IsSimulated()) return;
  file = Engine::DataFolder() / "simulated_clock.json";
  if (!Engine::FileExists(file)) return;

  const Engine::Json last = Engine::Json::TryParse(Engine::ReadFile(file));
  const double unixTime = last["unix"].ToDouble();
  const double bootTime = last["boot"].ToDouble();
  const auto now = Engine::Application::Current().GetOptions().now;
  // If --now names a later time, the device was on in between. If it is earlier, only the clock was set back.
  const double passed = now && *now > unixTime ? *now - unixTime : 0;
  clock.Simulate(now.value_or(unixTime), bootTime + passed);
}

SimulatedClock::~SimulatedClock() {
  if (file.empty()) return;
  const Engine::Clock& clock = The<Engine::Clock>();
  const Engine::Json now = Engine::Json::Object({{"unix", clock.UnixTime()}, {"boot", clock.BootTime()}});
  Engine::Guarded("simulated clock", [&] { Engine::ReplaceAtomically(file, now.IndentedText()); });
}

}  // namespace App
