#pragma once

#include <functional>
#include <memory>
#include <vector>

#include "scene/Component.h"

namespace Quenvale::GameCore {

// A countdown in scaled time, which runs as long as somebody holds it.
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

// Lets code without a scene object of its own run routines, wait and count down. A hidden object does the
// work, which stays when scenes change.
class AsyncExecutor final : public ITimerProvider {
 public:
  static AsyncExecutor& Instance();
  // Ends all that it runs, and the next call of Instance starts afresh. Until then it ignores what it is
  // given.
  static void DisposeInstance();

  void ExecuteAsync(Engine::Task<> routine);
  void ExecuteDelayed(std::function<void()> callback, float seconds);  // of real time
  std::shared_ptr<ITimer> StartTimer(float seconds) override;          // none once it is disposed

 private:
  Engine::Ref<class AsyncExecutorBehaviour> behaviour;
};

}  // namespace Quenvale::GameCore
