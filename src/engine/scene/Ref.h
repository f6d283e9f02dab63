#pragma once

#include <concepts>
#include <cstddef>
#include <functional>
#include <typeinfo>
#include <utility>

#include "data/Fields.h"
#include "events/Lifetime.h"

namespace Engine {

class Component;
class SceneObject;

[[noreturn]] void ThrowLostReference(const std::type_info& type);

// Points at a scene object, a component, or an interface that a component implements, and never dangles.
// After Destroy it reads as empty, but can still be followed until the end of the frame. Later, or if it was
// never set, following it throws.
template <class T>
class Ref {
 public:
  Ref() = default;
  Ref(std::nullptr_t) {}
  Ref(T& target) : target(&target), watch(target.lifetime.GetWatch()) {}
  Ref(T* target) {
    if (target) *this = Ref(*target);
  }
  Ref(T& target, Lifetime::Watch watch) : target(&target), watch(std::move(watch)) {}
  template <std::derived_from<T> Derived>
  Ref(const Ref<Derived>& other) : target(other.target), watch(other.watch) {}

  explicit operator bool() const { return watch.Alive(); }
  T* operator->() const { return &Follow(); }
  T& operator*() const { return Follow(); }
  // Null once it is destroyed.
  T* Find() const { return watch.Alive() ? target : nullptr; }

  friend bool operator==(const Ref& a, const Ref& b) { return a.Find() == b.Find(); }
  friend bool operator==(const Ref& a, const T* b) { return a.Find() == b; }

 private:
  template <class Other>
  friend class Ref;

  T& Follow() const {
    if (!watch.Reachable()) ThrowLostReference(typeid(T));
    return *target;
  }

  T* target = nullptr;
  Lifetime::Watch watch;
};

// A reference that scenes and templates may leave empty. Check it before you follow it: if (badge)
// badge->Show(). All other references have to lead somewhere once their template is built.
template <class T>
class OptionalRef : public Ref<T> {
 public:
  using Ref<T>::Ref;
  OptionalRef(const Ref<T>& other) : Ref<T>(other) {}
};

// In documents, a reference is an object's path in the same file, or the end of that path if no other object
// has it. "Panel/Row[2]" is the object, or its first component that fits; "Panel:Image" is the Image on the
// Panel; "" is the root. References are never written; writing only finds the empty ones (see
// ObjectBuilder::FindEmptyReferences).
void DescribeValue(Field& field, Ref<SceneObject>& reference);
// Complains about a reference that leads nowhere and isn't optional.
void AddEmptyReference(Field& field);
// Calls `fits` with the components that the document can mean, until one fits.
void FindReferred(Field& field, const std::type_info& wanted, const std::function<bool(Component&)>& fits);

template <class T>
void DescribeValue(Field& field, Ref<T>& reference) {
  if (!field.IsReading()) {
    if (!reference) AddEmptyReference(field);
    return;
  }
  reference = {};
  FindReferred(field, typeid(T), [&](auto& component) {
    T* found = dynamic_cast<T*>(&component);
    if (found) reference = {*found, component.lifetime.GetWatch()};
    return found != nullptr;
  });
}

template <class T>
void DescribeValue(Field& field, OptionalRef<T>& reference) {
  if (field.IsReading()) DescribeValue(field, static_cast<Ref<T>&>(reference));
}

}  // namespace Engine
