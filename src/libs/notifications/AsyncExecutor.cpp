#include "libs/notifications/AsyncExecutor.h"

#include "application/Application.h"
#include "frame/Clock.h"
#include "motion/Motion.h"
#include "scene/Scenes.h"

namespace Quenvale::GameCore {
namespace {

class Timer final : public ITimer {
 public:
  explicit Timer(float seconds) : timeLeft(seconds) {}
  bool Elapsed() const override { return timeLeft <= 0; }
  void Tick(float seconds) { timeLeft -= seconds; }

 private:
  float timeLeft;
};

}  // namespace

class AsyncExecutorBehaviour final : public Engine::Component {
 public:
  std::vector<std::weak_ptr<Timer>> timers;

 private:
  void OnFrame() override {
    std::erase_if(timers, [](const auto& timer) { return timer.expired(); });
    for (const auto& timer : timers) timer.lock()->Tick(Engine::The<Engine::Clock>().FrameTime());
  }
};

AsyncExecutor& AsyncExecutor::Instance() {
  auto& executor = Engine::The<AsyncExecutor>();
  if (!executor.behaviour) {
    executor.behaviour = Engine::The<Engine::Scenes>()
                             .Surviving()
                             .AddObject("NotificationsAsyncExecutor")
                             .Add<AsyncExecutorBehaviour>();
  }
  return executor;
}

void AsyncExecutor::DisposeInstance() {
  auto& executor = Engine::The<AsyncExecutor>();
  if (executor.behaviour) Engine::Destroy(executor.behaviour->Object());
}

void AsyncExecutor::ExecuteAsync(Engine::Task<> routine) {
  if (behaviour) behaviour->Run(std::move(routine));
}

void AsyncExecutor::ExecuteDelayed(std::function<void()> callback, float seconds) {
  if (behaviour && callback) Engine::AfterRealTime(*behaviour, seconds, std::move(callback));
}

std::shared_ptr<ITimer> AsyncExecutor::StartTimer(float seconds) {
  if (!behaviour) return nullptr;
  auto timer = std::make_shared<Timer>(seconds);
  behaviour->timers.push_back(timer);
  return timer;
}

}  // namespace Quenvale::GameCore
