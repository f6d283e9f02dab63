#pragma once

#include <cstdint>
#include <functional>
#include <string>

#include "scene/Component.h"

namespace Engine {
struct HttpAnswer;
}

namespace Quenvale::GameCore::Features::Chronometer {

struct TimeModuleParams;

// Drives the game clock: tells it of frames and pauses, and asks the server for the time.
class ChronometerBehaviour final : public Engine::Component {
 public:
  // Only the first call counts, and only before OnCreated. Without it, TimeModuleParams::Default() is used.
  void RegisterParams(const TimeModuleParams& params);

  // Returns a callback that reports pauses. From then on, the engine's OnPause is ignored.
  std::function<void(bool paused)> TakeOverPauses();
  bool PauseFromExternal() const { return pauseFromExternal; }

  void RequestServerTime();

 protected:
  void OnCreated() override;
  void OnPause(bool paused) override;

 private:
  void OnFrame() override;
  void ChangePause(bool paused);
  void TakeAnswer(const Engine::HttpAnswer& answer, const std::string& salt);

  const TimeModuleParams* moduleParams = nullptr;
  bool awakeCalled = false;
  bool pauseFromExternal = false;
  bool afterPause = false;     // the next frame is the first after a pause
  std::int64_t pauseTime = 0;  // the boot clock when the pause began
};

}  // namespace Quenvale::GameCore::Features::Chronometer
