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

// What gives a scene object its looks and its behaviour. A component type stands in the engine's register, by
// which scenes and templates make it:
//
//   const Engine::ComponentType<TabButtonLock> type;  // in TabButtonLock.cpp
class Component : public KeptByTasks {
 public:
  Component() = default;
  virtual ~Component() = default;
  Component(const Component&) = delete;
  Component& operator=(const Component&) = delete;

  // Ends with Destroy. References, callbacks and tasks look here.
  Engine::Lifetime lifetime;

  SceneObject& Object() const { return *object; }
  bool IsDestroyed() const { return !lifetime.Alive(); }

  // Off, a component draws nothing, takes no input and gets no frame hooks.
  bool Enabled() const { return enabled; }
  void SetEnabled(bool enabled);
  // Enabled, on an object that is active.
  bool IsRunning() const { return running; }
  // Its start hook ran. Nothing is drawn before.
  bool HasStarted() const { return started; }
  // Grows along the tree, and along the components of an object; as it was when the last hooks ran.
  std::uint64_t TreeOrder() const { return sequence; }

  // This component as a T: its type, one of its bases, or an interface. Null if it is none.
  template <class T>
  T* As() {
    return kind->Cast<T>(*this);
  }

  // Its opinion on the size of its object; none if it has no say in that, or not now.
  const LayoutSizes* FindLayoutSizes() const { return enabled && !IsDestroyed() ? layoutSizes : nullptr; }

  // Starts a routine: a task that ends when this component's object is deactivated or destroyed.
  Routine Run(Task<> task);
  void StopRoutines();

  // For what it shows, and for how large it wants its object to be: see SceneObject::TreeRevision.
  void MarkTreeChanged() const;

  // Names the fields that scenes and templates set.
  virtual void Describe(Fields&) {}

 protected:
  // At the first activation of the object, with all fields set, inside the call that activates it.
  virtual void OnCreated() {}
  // At each activation, at the first one right after OnCreated.
  virtual void OnEnabled() {}
  virtual void OnDisabled() {}
  // At the end of the frame in which it was destroyed, also if it was never active.
  virtual void OnDestroyed() {}
  // Once, before anything of the component is drawn; parents before children.
  virtual void OnStart() {}

  virtual void OnPause(bool) {}  // the program went to the background, or came back
  virtual void OnFocus(bool) {}
  virtual void OnQuit() {}

 private:
  friend class SceneObject;
  friend class Scenes;
  friend void Destroy(Component& component);

  // The hooks of each frame. They are private so that an override never calls the one here, which only tells
  // the engine that this type of component has no such hook.
  virtual void OnFrame() { kind->hooks &= ~ComponentKind::FrameHook; }
  virtual void OnLateFrame() { kind->hooks &= ~ComponentKind::LateFrameHook; }
  virtual void OnFixedStep() { kind->hooks &= ~ComponentKind::FixedStepHook; }

  void UpdateRunning();
  void End();

  SceneObject* object = nullptr;
  ComponentKind* kind = nullptr;
  const LayoutSizes* layoutSizes = nullptr;
  RoutineList routines;
  std::uint64_t sequence = 0;  // its place among all components
  bool enabled = true;
  bool created = false;
  bool running = false;
  bool started = false;
};

}  // namespace Engine
