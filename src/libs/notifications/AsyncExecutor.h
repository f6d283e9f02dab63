#pragma once

#include <functional>
#include <memory>
#include <vector>

#include "scene/Component.h"

namespace Quenvale::GameCore {

// A countdown in scaled time.
class ITimer {
 public:
  virtual ~ITimer() = default;
  virtual bool Elapsed() const = 0;
};

class ITimerProvider {
 public:
  virtual ~ITimerProvider() = default;
  virtual std::shared_ptr<ITimer> StartTimer(float seconds) = 0;
};

// Runs routines, delayed callbacks and timers for code without a scene object of its own. Uses a hidden
// object that survives all scenes.
class AsyncExecutor final : public ITimerProvider {
 public:
  static AsyncExecutor& Instance();
  // Ends all routines, delayed callbacks and timers. New ones are ignored until the next call of Instance.
  static void DisposeInstance();

  void ExecuteAsync(Engine::Task<> routine);
  void ExecuteDelayed(std::function<void()> callback, float seconds);  // of real time
  std::shared_ptr<ITimer> StartTimer(float seconds) override;          // null after DisposeInstance

 private:
  Engine::Ref<class AsyncExecutorBehaviour> behaviour;
};

}  // namespace Quenvale::GameCore
