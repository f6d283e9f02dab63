#include "frame/Task.h"

#include "application/Application.h"
#include "application/Log.h"
#include "frame/Routine.h"
#include "frame/Wait.h"

namespace Engine {
namespace {

void LogError(std::exception_ptr error) noexcept {
  try {
    std::rethrow_exception(error);
  } catch (...) {
    Log::CaughtError("task");
  }
}

}  // namespace

TaskState::~TaskState() {
  if (keeper) --keeper->tasks;
}

std::coroutine_handle<> TaskState::Finish(std::coroutine_handle<> self) noexcept {
  onStack = false;
  if (routine) {
    routine->End();
    return std::noop_coroutine();
  }
  if (const WaitNode* waiting = awaiter.TakeFirst()) return waiting->task;
  if (alone.IsLinked()) {
    if (error) LogError(error);
    self.destroy();
  }
  return std::noop_coroutine();
}

void TaskState::LetGo(std::coroutine_handle<> self) {
  if (!Application::Exists() || The<Tasks>().ending) return self.destroy();
  alone.task = self;
  The<Tasks>().alone.Add(alone);
}

void Detach(Task<> task) {
  if (!task.IsDone()) return;  // the destructor of `task` lets it run on
  try {
    task.operator co_await().await_resume();
  } catch (...) {
    Log::CaughtError("task");
  }
}

RoutineState::RoutineState(Task<> started) : task(std::move(started)) {
  if (task.IsDone()) {
    End();
  } else {
    task.handle.promise().routine = this;
  }
}

RoutineState::~RoutineState() {
  Stop();
  if (error) LogError(error);
}

void RoutineState::Stop() {
  if (ended) return;
  TaskState& state = task.handle.promise();
  if (state.onStack) {
    state.stopped = true;
  } else {
    The<Tasks>().WakeSoon(waiting);
    End();
  }
}

void RoutineState::End() {
  ended = true;
  const auto held = list ? list->Release(*this) : nullptr;
  if (const auto handle = std::exchange(task.handle, {})) {
    error = handle.promise().error;
    handle.destroy();
  }
  waiting.WakeAll();
}

void RoutineState::ThrowError() {
  if (error) std::rethrow_exception(std::exchange(error, nullptr));
}

void Routine::Awaiter::await_suspend(std::coroutine_handle<> task) {
  node.task = task;
  state->waiting.Add(node);
}

void Routine::Awaiter::await_resume() const {
  if (state) state->ThrowError();
}

Routine RoutineList::Start(Task<> task) {
  auto state = std::make_shared<RoutineState>(std::move(task));
  if (!state->HasEnded()) {
    state->list = this;
    routines.push_back(state);
  }
  return Routine(state);
}

void RoutineList::StopAll() {
  // A copy, since stopped routines leave `routines`: at once if they wait, otherwise at their next wait.
  const auto stopped = routines;
  for (const auto& routine : stopped) routine->Stop();
}

std::shared_ptr<RoutineState> RoutineList::Release(const RoutineState& routine) {
  for (auto place = routines.begin(); place != routines.end(); ++place) {
    if (place->get() != &routine) continue;
    auto held = std::move(*place);
    routines.erase(place);
    return held;
  }
  return nullptr;
}

}  // namespace Engine
