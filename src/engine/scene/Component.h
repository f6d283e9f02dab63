#pragma once

#include <cstdint>
#include <string_view>
#include <type_traits>

#include "data/Fields.h"
#include "events/Lifetime.h"
#include "frame/Routine.h"
#include "frame/Task.h"
#include "scene/ComponentKind.h"
#include "scene/Ref.h"

namespace Engine {

class LayoutSizes;
class SceneObject;

// Gives a scene object its looks or its behaviour. Scenes and templates can create types that are registered:
//
//   const Engine::ComponentType<TabButtonLock> type;  // in TabButtonLock.cpp
class Component : public KeptByTasks {
 public:
  Component() = default;
  virtual ~Component() = default;
  Component(const Component&) = delete;
  Component& operator=(const Component&) = delete;

  // Ends when Destroy is called. References and callbacks check it.
  Engine::Lifetime lifetime;

  SceneObject& Object() const { return *object; }
  bool IsDestroyed() const { return !lifetime.Alive(); }

  // A disabled component draws nothing, takes no input and gets no frame hooks.
  bool Enabled() const { return enabled; }
  void SetEnabled(bool enabled);
  // Whether it is enabled and its object is active.
  bool IsRunning() const { return running; }
  // Whether OnStart was called. Nothing is drawn before.
  bool HasStarted() const { return started; }
  // The place in the order of the tree, as it was when the last hooks ran.
  std::uint64_t TreeOrder() const { return sequence; }

  // This component as a T: its type, a base class or an interface. Null if it is no T.
  template <class T>
  T* As() {
    return kind->Cast<T>(*this);
  }

  // The size that the component wants for its object; null if it has no wish now.
  const LayoutSizes* FindLayoutSizes() const { return enabled && !IsDestroyed() ? layoutSizes : nullptr; }

  // Starts a routine: a task that ends when this component's object is deactivated or destroyed.
  Routine Run(Task<> task);
  void StopRoutines();

  // Call it when the component covers another area, or wants another size: see SceneObject::TreeRevision.
  void MarkTreeChanged() const;

  // Names the fields that scenes and templates set.
  virtual void Describe(Fields&) {}

 protected:
  // Called when the object is active for the first time. The fields of a component from a scene or template
  // are set by then.
  virtual void OnCreated() {}
  // Called whenever IsRunning becomes true, the first time after OnCreated.
  virtual void OnEnabled() {}
  virtual void OnDisabled() {}
  // Called at the end of the frame in which it was destroyed, even if it was never active.
  virtual void OnDestroyed() {}
  // Called once, before the component is first drawn; usually parents before children.
  virtual void OnStart() {}

  virtual void OnPause(bool) {}  // true: the program goes to the background; false: it comes back
  virtual void OnFocus(bool) {}
  virtual void OnQuit() {}

 private:
  friend class SceneObject;
  friend class Scenes;
  friend void Destroy(Component& component);

  // In each frame: OnFixedStep for every Clock::kFixedStep, then OnFrame, then OnLateFrame. Overrides can't
  // call these versions, which only note that the type has no such hook.
  virtual void OnFrame() { kind->hooks &= ~ComponentKind::FrameHook; }
  virtual void OnLateFrame() { kind->hooks &= ~ComponentKind::LateFrameHook; }
  virtual void OnFixedStep() { kind->hooks &= ~ComponentKind::FixedStepHook; }

  void UpdateRunning();
  void End();

  SceneObject* object = nullptr;
  ComponentKind* kind = nullptr;
  const LayoutSizes* layoutSizes = nullptr;
  RoutineList routines;
  std::uint64_t sequence = 0;  // see TreeOrder
  bool enabled = true;
  bool created = false;
  bool running = false;
  bool started = false;
};

}  // namespace Engine
