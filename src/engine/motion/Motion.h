#pragma once

#include <functional>
#include <memory>
#include <utility>
#include <vector>

#include "events/Lifetime.h"
#include "frame/WaitList.h"
#include "motion/Ease.h"
#include "scene/Color.h"
#include "scene/SceneObject.h"

namespace Engine {

class CanvasGroup;
class Graphic;

// Changes values in the course of time, step after step:
//
//   Animate(*this)
//       .Fade(*group, 1, 0.2f)
//       .Together().Scale(*panel, 1, 0.3f).With(Ease::OutBack)  // begins with the step before
//       .Pause(0.5f)
//       .Call([this] { ShowReward(); });
//
// It belongs to its owner: StopMotions(owner) ends it without completing it, and it ends silently with the
// owner. While objects are inactive it goes on; what it moves may be destroyed meanwhile. A step reads the
// value from which it starts when it begins. Motions don't stop each other: the newest has the last word in a
// frame.
class Motion {
 public:
  // The next step begins together with the one before instead of after it.
  Motion& Together();

  Motion& Move(SceneObject& object, Vector3 to, float seconds);  // in the world
  Motion& MoveLocal(SceneObject& object, Vector3 to, float seconds);
  Motion& MoveAnchored(SceneObject& object, Vector2 to, float seconds);  // a rectangle's anchored position
  Motion& Resize(SceneObject& object, Vector2 to, float seconds);        // a rectangle's size delta
  Motion& Scale(SceneObject& object, float to, float seconds);
  Motion& Scale(SceneObject& object, Vector3 to, float seconds);
  Motion& Rotate(SceneObject& object, float toDegrees,
                 float seconds);  // about the view axis, the shortest way
  Motion& Turn(SceneObject& object, Vector3 byDegrees,
               float seconds);  // as far as it says, also several turns
  Motion& Fade(CanvasGroup& group, float to, float seconds);
  Motion& Fade(Graphic& graphic, float to, float seconds);
  Motion& Tint(Graphic& graphic, Color to, float seconds);
  // Any other value of a component: To(*slider, &Slider::Value, &Slider::SetValue, 1.0f, 0.3f).
  template <class T, class Value, class Getter, class Setter>
  Motion& To(T& target, Getter get, Setter set, Value to, float seconds) {
    Ref<T> reference(target);
    return Step(seconds, [=, from = Value{}](float share, bool begins) mutable {
      T* found = reference.Find();
      if (!found) return;
      if (begins) from = std::invoke(get, *found);
      std::invoke(set, *found, Lerp(from, to, share));
    });
  }
  // A number on its way, told to the function.
  Motion& Number(float from, float to, float seconds, std::function<void(float)> tell);

  Motion& Pause(float seconds);
  Motion& Call(std::function<void()> callback);

  // For the last step: its ease or curve; none stated: quadratic out.
  Motion& With(Pace pace);

  // For the whole motion.
  Motion& InRealTime();  // also while the time scale is 0
  Motion& Delay(float seconds);
  static constexpr int kEndless = -1;
  Motion& Repeat(int times);              // plays it so often, each time from where it first started
  Motion& RepeatThereAndBack(int times);  // every second time backwards
  Motion& WhenDone(std::function<void()> callback);

  void Stop();      // where it is; what waits for it goes on
  void Complete();  // jumps to the end, with all calls on the way
  bool IsRunning() const;

  class Awaiter;
  Awaiter operator co_await() const;

  // Called with the share of the way, and whether the step begins just now.
  using Change = std::function<void(float share, bool begins)>;
  Motion& Step(float seconds, Change change);

  Motion() = default;

 private:
  friend class Motions;
  struct State;
  explicit Motion(std::shared_ptr<State> state) : state(std::move(state)) {}

  std::shared_ptr<State> state;
};

class Motion::Awaiter {
 public:
  explicit Awaiter(std::shared_ptr<State> state) : state(std::move(state)) {}
  bool await_ready() const;
  void await_suspend(std::coroutine_handle<> task);
  void await_resume() const {}

 private:
  std::shared_ptr<State> state;
  WaitNode node;
};

inline Motion::Awaiter Motion::operator co_await() const {
  return Awaiter(state);
}

// All motions that run.
class Motions {
 public:
  Motion Start(Lifetime::Watch owner);
  void Stop(const Lifetime::Watch& owner);
  // A step of each frame.
  void Update();

 private:
  std::vector<std::shared_ptr<Motion::State>> running;
};

Motion Animate(Lifetime::Watch owner);
void StopMotions(Lifetime::Watch owner);
template <class Owner>
Motion Animate(const Owner& owner) {
  return Animate(owner.lifetime.GetWatch());
}
template <class Owner>
void StopMotions(const Owner& owner) {
  StopMotions(owner.lifetime.GetWatch());
}

// Calls later, unless the owner is gone by then or its motions were stopped.
template <class Owner>
Motion After(const Owner& owner, float seconds, std::function<void()> callback) {
  return Animate(owner).Pause(seconds).Call(std::move(callback));
}
template <class Owner>
Motion AfterRealTime(const Owner& owner, float seconds, std::function<void()> callback) {
  return Animate(owner).InRealTime().Pause(seconds).Call(std::move(callback));
}

}  // namespace Engine
