#pragma once

#include "scene/SceneObject.h"
#include "scene/Template.h"

namespace Quenvale::GameCore {

class BaseInfiniteController;

// The data of an endless list: which indices exist, and how the view of an item is filled. The type of an
// item is the index of its template in the list.
class InfiniteAdapter {
 public:
  virtual ~InfiniteAdapter() = default;

  // Null until a list uses this adapter.
  BaseInfiniteController* Controller() const { return controller; }
  void SetController(BaseInfiniteController* list) { controller = list; }

  virtual bool IsValidIndex(int index) const = 0;
  virtual int GetTypeByIndex(int) const { return 0; }

  // Views are reused for other items of the same type.
  virtual void BindItem(Engine::SceneObject&, int /*index*/, int /*type*/) {}
  virtual void UnbindItem(Engine::SceneObject&, int /*index*/, int /*type*/) {}

  virtual Engine::SceneObject& InstantiateTemplate(const Engine::Template& itemTemplate,
                                                   Engine::SceneObject& parent) {
    return itemTemplate.Create(parent);
  }
  virtual void SetupParent(Engine::SceneObject& item, Engine::SceneObject& parent) {
    if (item.Parent() != &parent) item.SetParent(&parent, false);
  }

 private:
  BaseInfiniteController* controller = nullptr;
};

}  // namespace Quenvale::GameCore
