#pragma once

#include "application/Application.h"
#include "data/TypeRegister.h"
#include "libs/collections/Pool.h"
#include "scene/Scenes.h"
#include "scene/Template.h"

namespace Quenvale::GameCore {

// A pool of views, made from a template with a T on its root. Idle views are inactive, lie under one object,
// and are destroyed with the pool. Views in use stay.
template <class T>
class ComponentBehaviourPool : public Pool<Engine::Ref<T>, Engine::Template> {
 public:
  // Without a root, the pool makes one in the active scene.
  explicit ComponentBehaviourPool(const Engine::Template& itemTemplate, std::size_t count = 0,
                                  Engine::Ref<Engine::SceneObject> root = {})
      : Pool<Engine::Ref<T>, Engine::Template>(itemTemplate),
        root(root ? root : Engine::Ref(MakeRoot(itemTemplate))) {
    this->Fill(count);
  }
  ~ComponentBehaviourPool() override {
    for (const auto& item : this->IdleItems()) {
      if (item) Engine::Destroy(item->Object());
    }
  }

  // Activates the item. With a new parent, it keeps its place in the world.
  Engine::Ref<T> TakeItem(Engine::Ref<Engine::SceneObject> parent = {}) {
    // The root may have been destroyed with its scene, and the idle items with it.
    std::erase_if(this->IdleItems(), [](const auto& item) { return !item; });
    const Engine::Ref<T> item = Pool<Engine::Ref<T>, Engine::Template>::TakeItem();
    if (parent) item->Object().SetParent(parent.Find());
    item->Object().SetActive(true);
    OnTaken(*item);
    return item;
  }

 protected:
  virtual void OnTaken(T&) {}

  Engine::Ref<T> CreateItem(const Engine::Template& itemTemplate) override {
    return itemTemplate.CreateInactive(*root).template Get<T>();
  }
  void DisableItem(Engine::Ref<T>& item) override {
    item->Object().SetParent(root.Find(), false);
    item->Object().SetActive(false);
  }

 private:
  static Engine::SceneObject& MakeRoot(const Engine::Template& itemTemplate) {
    const std::string type = Engine::ReadableName(typeid(T));
    return Engine::The<Engine::Scenes>().Active().AddObject(
        "~" + type.substr(type.rfind('.') + 1) + "_pool",
        itemTemplate.HasRect() ? Engine::SceneObject::Kind::Rect : Engine::SceneObject::Kind::World);
  }

  Engine::Ref<Engine::SceneObject> root;
};

class IPoolActivityItem {
 public:
  virtual ~IPoolActivityItem() = default;

  virtual void Activate() = 0;
  virtual void Deactivate() = 0;
};

// Calls Activate() and Deactivate() when views are taken and returned.
template <class T>
class ComponentActivityPool final : public ComponentBehaviourPool<T> {
 public:
  using ComponentBehaviourPool<T>::ComponentBehaviourPool;

 protected:
  void OnTaken(T& item) override { item.Activate(); }
  void DisableItem(Engine::Ref<T>& item) override {
    ComponentBehaviourPool<T>::DisableItem(item);
    item->Deactivate();
  }
};

}  // namespace Quenvale::GameCore
