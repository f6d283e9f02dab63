#pragma once

#include "scene/SceneObject.h"
#include "scene/Template.h"

namespace Quenvale::GameCore {

class BaseInfiniteController;

// The data side of an endless list: which indices there are, and how the view of one is filled. The type of
// an index is the number of its template in the list.
class InfiniteAdapter {
 public:
  virtual ~InfiniteAdapter() = default;

  // The list that it serves; none before.
  BaseInfiniteController* Controller() const { return controller; }
  void SetController(BaseInfiniteController* list) { controller = list; }

  virtual bool IsValidIndex(int index) const = 0;
  virtual int GetTypeByIndex(int) const { return 0; }

  // Views are used again for other indices of their type.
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
