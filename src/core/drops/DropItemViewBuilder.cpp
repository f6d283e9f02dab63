/*
 * Supplies views for a drop and keeps the builder known to the drop system. Views that have
 * arrived come back through AddItem and wait in viewPool, from which TakePooled hands them out
 * again, the longest waiting first.
 */
#include "core/drops/DropItemViewBuilder.h"

#include <algorithm>

#include "core/drops/DropItemSystemFeature.h"

namespace Quenvale::GameCore::DropItems {

std::vector<std::shared_ptr<DropItemView>> DropItemViewBuilder::TakeItemsArray(
    const DropItemData& itemData, std::int32_t itemsRange, const Engine::Ref<Engine::SceneObject>& parent,
    std::int32_t overrideItemsCount) {
  // A drop that wants 8 icons gets 3 if itemsRange is 3. A range of 0 or less gives an empty list.
  // An override ignores the range.
  const std::int32_t count =
      overrideItemsCount == 0 ? std::min(itemData.RandomItemsCount(), itemsRange) : overrideItemsCount;
  std::vector<std::shared_ptr<DropItemView>> views;
  for (std::int32_t i = 0; i < count; ++i) {
    // Null views are left out, so the list can be shorter than count.
    if (auto view = TakeItem(itemData, parent)) views.push_back(std::move(view));
  }
  return views;
}

std::shared_ptr<DropItemView> DropItemViewBuilder::TakePooled() {
  while (!viewPool.empty()) {
    const auto view = viewPool.front();
    viewPool.pop_front();
    if (view->viewObject) return view;  // the object may have been destroyed with its parent
  }
  return nullptr;
}

void DropItemViewBuilder::Register() {
  // Looked up again on each call until a system is found, so a builder that started without one
  // can register when it is next enabled.
  if (!system) system = DropItemSystemFeature::ActiveSystem();
  if (registered || !autoregister || !system) return;
  system->RegisterViewBuilder(*this);
  registered = true;
}

void DropItemViewBuilder::OnDisabled() {
  if (!registered || !unregisterOnDisable) return;
  // Enabling the builder again then puts it at the front of the system's list.
  if (system) system->UnregisterViewBuilder(*this);
  registered = false;
}

// Pooled icons may lie under another object, where nobody would use them.
void DropItemViewBuilder::OnDestroyed() {
  while (const auto view = TakePooled()) Engine::Destroy(*view->viewObject);
}

void DropItemViewBuilder::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, unregisterOnDisable, autoregister);
}

}  // namespace Quenvale::GameCore::DropItems
