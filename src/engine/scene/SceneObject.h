#pragma once

#include <cstddef>
#include <cstdint>
#include <memory>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "events/Lifetime.h"
#include "scene/Component.h"
#include "scene/RectTransform.h"
#include "scene/Ref.h"
#include "scene/Transform.h"

namespace Engine {

class Scene;

// A thing in a scene: a name, a place, children, and components that make it what it is.
//
// Functions named Get throw if they find nothing, functions named Find return an empty result. Destroyed
// objects and components are never found, though they stay in the tree until the frame ends.
class SceneObject {
 public:
  // Whether it has a place in the world or a rectangle on a canvas.
  enum class Kind { World, Rect };

  SceneObject(Scene& scene, std::string name, Kind kind);
  ~SceneObject();
  SceneObject(const SceneObject&) = delete;
  SceneObject& operator=(const SceneObject&) = delete;

  // A new object below this one, without components.
  SceneObject& AddChild(std::string name, Kind kind);
  SceneObject& AddChild(std::string name) {
    return AddChild(std::move(name), rect ? Kind::Rect : Kind::World);
  }

  Engine::Lifetime lifetime;
  bool IsDestroyed() const { return !lifetime.Alive(); }

  const std::string& Name() const { return name; }
  void SetName(std::string newName) { name = std::move(newName); }
  const std::string& Tag() const { return tag; }
  void SetTag(std::string newTag) { tag = std::move(newTag); }
  // The engine doesn't use this number. Children have their own.
  int Layer() const { return layer; }
  void SetLayer(int newLayer) { layer = newLayer; }
  std::string Path() const;  // "Canvas/Panel/Buy"
  Engine::Scene& Scene() const { return *scene; }

  // The object's own flag. IsActive also needs those of all objects above it.
  bool ActiveSelf() const { return activeSelf; }
  bool IsActive() const { return active; }
  void SetActive(bool active);

  Transform& GetTransform() const { return *transform; }
  RectTransform& Rect() const;  // throws for an object of the world
  RectTransform* FindRect() const { return rect; }

  // Null at the top level of a scene.
  SceneObject* Parent() const { return parent && parent->parent ? parent : nullptr; }
  // Keeps the place in the world, or the one relative to the parent.
  void SetParent(SceneObject* newParent, bool keepWorldPlace = true);
  // Moves the object to Scenes::Surviving.
  void SurviveSceneLoads();

  std::size_t ChildCount() const { return children.size(); }
  SceneObject& Child(std::size_t index) const { return *children.at(index); }
  std::size_t SiblingIndex() const;
  void SetSiblingIndex(std::size_t index);  // too large an index means last
  void SetAsFirstSibling() { SetSiblingIndex(0); }
  void SetAsLastSibling() { SetSiblingIndex(static_cast<std::size_t>(-1)); }
  bool IsBelow(const SceneObject& other) const;  // also true for the object itself
  // Changes whenever a child or component is added, removed, reordered, or switched on or off: for code that
  // remembers something about them.
  std::uint32_t Revision() const { return revision; }
  // Changes whenever this object, or anything below it, may cover another area or want another size.
  // Components report that with MarkTreeChanged. It stays the same if this object is only moved, or stretched
  // by its parent.
  std::uint32_t TreeRevision() const { return treeRevision; }
  void MarkTreeChanged();

  // "Panel/Row[2]/Buy" names the objects on the way down. "Row[2]" is the third child of that name, "Row" the
  // first. "" is this object.
  SceneObject* FindPath(std::string_view path) const;
  SceneObject& GetPath(std::string_view path) const;

  // On an active object OnCreated and OnEnabled run inside this call: to set fields before, deactivate it
  // first.
  template <class T>
  T& Add() {
    auto made = std::make_unique<T>();
    T& component = *made;
    Insert(std::move(made));
    return component;
  }
  Component& Add(std::unique_ptr<Component> component);

  std::span<const std::unique_ptr<Component>> Components() const { return components; }

  // T can also be a base class or an interface.
  template <class T>
  Ref<T> Find() const {
    for (const auto& component : components) {
      if (T* found = As<T>(*component)) return {*found, component->lifetime.GetWatch()};
    }
    return {};
  }
  template <class T>
  T& Get() const {
    return Need(Find<T>(), "on");
  }

  // Searches this object, then upwards.
  template <class T>
  Ref<T> FindAbove() const {
    for (const SceneObject* object = this; object; object = object->Parent()) {
      if (auto found = object->Find<T>()) return found;
    }
    return {};
  }
  template <class T>
  T& GetAbove() const {
    return Need(FindAbove<T>(), "on or above");
  }

  // FindBelow, GetBelow and AllBelow begin at this object, in the order of the tree.
  template <class T>
  Ref<T> FindBelow(bool alsoInactive = false) const {
    if (lifetime.Alive() && (active || alsoInactive)) {
      if (auto found = Find<T>()) return found;
      for (const auto& child : children) {
        if (auto found = child->template FindBelow<T>(alsoInactive)) return found;
      }
    }
    return {};
  }
  template <class T>
  T& GetBelow(bool alsoInactive = false) const {
    return Need(FindBelow<T>(alsoInactive), "on or below");
  }
  template <class T>
  std::vector<Ref<T>> AllBelow(bool alsoInactive = false) const {
    std::vector<Ref<T>> found;
    Collect(found, alsoInactive);
    return found;
  }
  template <class T>
  std::vector<Ref<T>> All() const {
    std::vector<Ref<T>> found;
    CollectOwn(found);
    return found;
  }

 private:
  friend class Component;
  friend class Scenes;
  friend class Engine::Scene;
  friend void Destroy(SceneObject& object);
  friend void Destroy(Component& component);

  template <class T>
  static T* As(Component& component) {
    return component.IsDestroyed() ? nullptr : component.As<T>();
  }
  template <class T>
  T& Need(const Ref<T>& found, std::string_view where) const {
    if (!found) ThrowNotFound(typeid(T), where);
    return *found;
  }
  template <class T>
  void CollectOwn(std::vector<Ref<T>>& found) const {
    for (const auto& component : components) {
      if (T* match = As<T>(*component)) found.push_back({*match, component->lifetime.GetWatch()});
    }
  }
  template <class T>
  void Collect(std::vector<Ref<T>>& found, bool alsoInactive) const {
    if (IsDestroyed() || (!active && !alsoInactive)) return;
    CollectOwn(found);
    for (const auto& child : children) child->Collect(found, alsoInactive);
  }
  [[noreturn]] void ThrowNotFound(const std::type_info& type, std::string_view where) const;

  void Insert(std::unique_ptr<Component> component);
  std::unique_ptr<SceneObject> Detach();
  void SetSceneBelow(Engine::Scene& newScene);
  void MarkDestroyed();
  void MarkListsChanged();

  Engine::Scene* scene;
  SceneObject* parent = nullptr;  // at the top level the scene's root
  std::string name;
  std::string tag;
  int layer = 0;
  std::unique_ptr<Transform> transform;
  RectTransform* rect = nullptr;  // the transform, if it is a RectTransform
  std::vector<std::unique_ptr<SceneObject>> children;
  std::vector<std::unique_ptr<Component>> components;
  std::uint32_t revision = 0;
  std::uint32_t treeRevision = 1;
  bool activeSelf = true;
  bool active = false;
};

// References to the target read as empty from now on, and searches don't find it. Code that already uses it
// can go on until the end of the frame, when OnDisabled and OnDestroyed run.
void Destroy(SceneObject& object);
void Destroy(Component& component);
template <class T>
void Destroy(const Ref<T>& target) {
  if (target) Destroy(*target);
}

}  // namespace Engine
