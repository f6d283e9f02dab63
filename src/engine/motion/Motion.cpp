#include "motion/Motion.h"

#include <algorithm>
#include <cmath>

#include "application/Application.h"
#include "application/Log.h"
#include "canvas/CanvasGroup.h"
#include "canvas/Graphic.h"
#include "frame/Clock.h"
#include "frame/Wait.h"

namespace Engine {

struct Motion::State {
  struct Step {
    double start = 0;  // since the round's beginning
    double seconds = 0;
    Change change;
    Pace pace;
    bool hasValue = false;  // the step has read its start value
    bool done = false;      // in this round
  };

  Lifetime::Watch owner;
  std::vector<Step> steps;
  std::function<void()> whenDone;
  WaitList waiting;
  double startTime = 0;
  double delay = 0;
  double length = 0;  // of one round
  int rounds = 1;
  int round = 0;
  bool thereAndBack = false;
  bool realTime = false;
  bool together = false;  // the next step begins with the last one
  bool ended = false;

  double Now() const { return realTime ? The<Clock>().RealTime() : The<Clock>().Time(); }
  void Advance(double elapsed);
  void PlayForwards(double time);
  void PlayBackwards(double time);
  void Apply(Step& step, double share);
  void End(bool completed);
};

// Lets time pass up to `elapsed` seconds since the start, through as many rounds as fit.
void Motion::State::Advance(double elapsed) {
  while (!ended) {
    const double time = elapsed - delay - length * round;
    if (time < 0) return;
    if (thereAndBack && round % 2 == 1) {
      PlayBackwards(std::max(length - time, 0.0));
    } else {
      PlayForwards(std::min(time, length));
    }
    if (ended || time < length) return;

    ++round;
    if (rounds != kEndless && round >= rounds) return End(true);
    for (Step& step : steps) step.done = false;
    if (length <= 0) return;  // a motion without length plays one round a frame
  }
}

void Motion::State::PlayForwards(double time) {
  for (Step& step : steps) {
    if (ended) return;
    if (step.done || time < step.start) continue;
    step.done = time >= step.start + step.seconds;
    Apply(step, step.done ? 1 : (time - step.start) / step.seconds);
  }
}

void Motion::State::PlayBackwards(double time) {
  for (auto step = steps.rbegin(); step != steps.rend() && !ended; ++step) {
    if (step->done || time > step->start + step->seconds) continue;
    step->done = time <= step->start;
    Apply(*step, step->done ? 0 : (time - step->start) / step->seconds);
  }
}

void Motion::State::Apply(Step& step, double share) {
  const bool begins = !std::exchange(step.hasValue, true);
  Guarded("motion", [&] { step.change(step.pace.At(static_cast<float>(share)), begins); });
}

void Motion::State::End(bool completed) {
  if (std::exchange(ended, true)) return;
  if (!completed) return The<Tasks>().WakeSoon(waiting);
  if (whenDone && owner.Alive()) Guarded("end of a motion", whenDone);
  waiting.WakeAll();
}

Motion& Motion::Step(float seconds, Change change) {
  State::Step step;
  const bool joins = std::exchange(state->together, false) && !state->steps.empty();
  step.start = joins ? state->steps.back().start : state->length;
  step.seconds = static_cast<double>(std::max(seconds, 0.0f));
  step.change = std::move(change);
  state->length = std::max(state->length, step.start + step.seconds);
  state->steps.push_back(std::move(step));
  return *this;
}

Motion& Motion::Together() {
  state->together = true;
  return *this;
}

namespace {

// For steps that change a value of an object to `to`.
template <class Value, class Get, class Set>
Motion::Change Towards(SceneObject& object, Value to, Get get, Set set) {
  return
      [reference = Ref<SceneObject>(object), to, get, set, from = Value{}](float share, bool begins) mutable {
        SceneObject* found = reference.Find();
        if (!found) return;
        if (begins) from = get(*found);
        set(*found, Lerp(from, to, share));
      };
}

}  // namespace

Motion& Motion::Move(SceneObject& object, Vector3 to, float seconds) {
  return Step(seconds,
              Towards(
                  object, to, [](SceneObject& moved) { return moved.GetTransform().Position(); },
                  [](SceneObject& moved, Vector3 place) { moved.GetTransform().SetPosition(place); }));
}

Motion& Motion::MoveLocal(SceneObject& object, Vector3 to, float seconds) {
  return Step(seconds,
              Towards(
                  object, to, [](SceneObject& moved) { return moved.GetTransform().LocalPosition(); },
                  [](SceneObject& moved, Vector3 place) { moved.GetTransform().SetLocalPosition(place); }));
}

Motion& Motion::MoveAnchored(SceneObject& object, Vector2 to, float seconds) {
  return Step(seconds,
              Towards(
                  object, to, [](SceneObject& moved) { return moved.Rect().AnchoredPosition(); },
                  [](SceneObject& moved, Vector2 place) { moved.Rect().SetAnchoredPosition(place); }));
}

Motion& Motion::Resize(SceneObject& object, Vector2 to, float seconds) {
  return Step(seconds, Towards(
                           object, to, [](SceneObject& sized) { return sized.Rect().SizeDelta(); },
                           [](SceneObject& sized, Vector2 size) { sized.Rect().SetSizeDelta(size); }));
}

Motion& Motion::Scale(SceneObject& object, float to, float seconds) {
  return Scale(object, {to, to, to}, seconds);
}

Motion& Motion::Scale(SceneObject& object, Vector3 to, float seconds) {
  return Step(seconds,
              Towards(
                  object, to, [](SceneObject& scaled) { return scaled.GetTransform().LocalScale(); },
                  [](SceneObject& scaled, Vector3 scale) { scaled.GetTransform().SetLocalScale(scale); }));
}

Motion& Motion::Rotate(SceneObject& object, float toDegrees, float seconds) {
  return Step(seconds, [reference = Ref<SceneObject>(object), toDegrees, from = 0.0f, way = 0.0f](
                           float share, bool begins) mutable {
    SceneObject* found = reference.Find();
    if (!found) return;
    Transform& transform = found->GetTransform();
    if (begins) {
      from = transform.LocalRotation().z;
      way = std::remainder(toDegrees - from, 360.0f);
    }
    const Vector3 now = transform.LocalRotation();
    transform.SetLocalRotation({now.x, now.y, from + way * share});
  });
}

Motion& Motion::Turn(SceneObject& object, Vector3 byDegrees, float seconds) {
  return Step(seconds, [reference = Ref<SceneObject>(object), byDegrees, from = Vector3()](
                           float share, bool begins) mutable {
    SceneObject* found = reference.Find();
    if (!found) return;
    if (begins) from = found->GetTransform().LocalRotation();
    found->GetTransform().SetLocalRotation(from + byDegrees * share);
  });
}

Motion& Motion::Fade(CanvasGroup& group, float to, float seconds) {
  return To(group, &CanvasGroup::Alpha, &CanvasGroup::SetAlpha, to, seconds);
}
Motion& Motion::Fade(Graphic& graphic, float to, float seconds) {
  return To(graphic, &Graphic::Alpha, &Graphic::SetAlpha, to, seconds);
}
Motion& Motion::Tint(Graphic& graphic, Color to, float seconds) {
  return To(graphic, &Graphic::GetColor, &Graphic::SetColor, to, seconds);
}

Motion& Motion::Number(float from, float to, float seconds, std::function<void(float)> tell) {
  return Step(seconds,
              [from, to, tell = std::move(tell)](float share, bool) { tell(Lerp(from, to, share)); });
}

Motion& Motion::Pause(float seconds) {
  return Step(seconds, [](float, bool) {});
}

Motion& Motion::Call(std::function<void()> callback) {
  return Step(0, [callback = std::move(callback)](float, bool) { callback(); });
}

Motion& Motion::With(Pace pace) {
  if (state->steps.empty()) throw std::logic_error("A motion without steps has no pace");
  state->steps.back().pace = std::move(pace);
  return *this;
}

Motion& Motion::InRealTime() {
  state->realTime = true;
  state->startTime = state->Now();
  return *this;
}

Motion& Motion::Delay(float seconds) {
  state->delay = static_cast<double>(seconds);
  return *this;
}

Motion& Motion::Repeat(int times) {
  state->rounds = times;
  return *this;
}

Motion& Motion::RepeatThereAndBack(int times) {
  state->thereAndBack = true;
  return Repeat(times);
}

Motion& Motion::WhenDone(std::function<void()> callback) {
  state->whenDone = std::move(callback);
  return *this;
}

void Motion::Stop() {
  if (state) state->End(false);
}

bool Motion::IsRunning() const {
  return state && !state->ended && state->owner.Alive();
}

bool Motion::Awaiter::await_ready() const {
  return !state || state->ended;
}
void Motion::Awaiter::await_suspend(std::coroutine_handle<> task) {
  node.task = task;
  state->waiting.Add(node);
}

Motion Motions::Start(Lifetime::Watch owner) {
  auto state = std::make_shared<Motion::State>();
  state->owner = std::move(owner);
  state->startTime = state->Now();
  running.push_back(state);
  return Motion(state);
}

void Motions::Stop(const Lifetime::Watch& owner) {
  for (std::size_t i = 0; i < running.size(); ++i) {
    if (running[i]->owner.SameAs(owner)) running[i]->End(false);
  }
}

void Motions::Update() {
  const std::size_t count = running.size();  // motions that start in this loop first move in the next frame
  for (std::size_t i = 0; i < count; ++i) {
    Motion::State& state = *running[i];
    if (!state.owner.Alive()) {
      state.End(false);
    } else if (!state.ended) {
      state.Advance(state.Now() - state.startTime);
    }
  }
  std::erase_if(running, [](const auto& state) { return state->ended; });
}

Motion Animate(Lifetime::Watch owner) {
  return The<Motions>().Start(std::move(owner));
}
void StopMotions(Lifetime::Watch owner) {
  The<Motions>().Stop(owner);
}

}  // namespace Engine
