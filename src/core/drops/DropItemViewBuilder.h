#pragma once

#include <deque>
#include <memory>
#include <string>
#include <vector>

#include "core/drops/DropItemSystem.h"
#include "core/drops/DropItemView.h"

namespace Quenvale::GameCore::DropItems {

// Makes icons for drops with its tag, and reuses those that have arrived. Registers itself with the drop
// system.
class DropItemViewBuilder : public Engine::Component {
 public:
  virtual std::string DropTag() const = 0;
  virtual Engine::SceneObject& Parent() const = 0;  // the icons' default parent, a rectangle
  // An icon that is ready to fly, from the pool or new. Null if the builder has no icon for this drop.
  virtual std::shared_ptr<DropItemView> TakeItem(const DropItemData& itemData,
                                                 Engine::Ref<Engine::SceneObject> parent) = 0;

  // As many icons as the drop wants, but at most `itemsRange`; or `overrideItemsCount` if that isn't 0.
  std::vector<std::shared_ptr<DropItemView>> TakeItemsArray(const DropItemData& itemData,
                                                            std::int32_t itemsRange,
                                                            const Engine::Ref<Engine::SceneObject>& parent,
                                                            std::int32_t overrideItemsCount);
  void AddItem(std::shared_ptr<DropItemView> view) { viewPool.push_back(std::move(view)); }

  void Describe(Engine::Fields& field) override;

 protected:
  void OnStart() override { Register(); }
  void OnEnabled() override {
    if (HasStarted()) Register();
  }
  void OnDisabled() override;
  void OnDestroyed() override;

  // Null if the pool is empty.
  std::shared_ptr<DropItemView> TakePooled();

 private:
  void Register();

  std::deque<std::shared_ptr<DropItemView>> viewPool;
  bool unregisterOnDisable = false;
  bool autoregister = true;
  Engine::Ref<DropItemSystem> system;
  bool registered = false;
};

}  // namespace Quenvale::GameCore::DropItems
