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

// Throws: a reference that leads nowhere was followed.
[[noreturn]] void ThrowLostReference(const std::type_info& type);

// Points at a scene object, a component, or an interface that a component implements, and never dangles.
// From Destroy on it reads as empty, but can still be followed until the end of the frame; later, or if it
// was never set, following it throws.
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
  // None once it is destroyed.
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

// A field that scenes and templates may leave empty. Whoever follows it asks first: if (badge) badge->Show().
// All other references of a component have to lead somewhere once its template is built.
template <class T>
class OptionalRef : public Ref<T> {
 public:
  using Ref<T>::Ref;
  OptionalRef(const Ref<T>& other) : Ref<T>(other) {}
};

// In scenes and templates a reference is a path in its file, or as much of its end as only one object has:
// "Panel/Row[2]" is an object or the component on it that fits, "Panel:Image" that component; "" is the root.
// References are never written; that only finds the empty ones (see ObjectBuilder::FindEmptyReferences).
void DescribeValue(Field& field, Ref<SceneObject>& reference);
// Complains about a reference that leads nowhere and isn't optional.
void AddEmptyReference(Field& field);
// Offers the components that the document means, until one fits.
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
