#pragma once

#include <cstddef>
#include <utility>
#include <vector>

namespace Quenvale::GameCore {

// Keeps unused items for later use; the last one returned is taken first. New items are made from the
// prototype. `Item` is a kind of pointer. Only return items that this pool has given out.
template <class Item, class Prototype>
class Pool {
 public:
  virtual ~Pool() = default;
  Pool(const Pool&) = delete;
  Pool& operator=(const Pool&) = delete;

  Item TakeItem() {
    if (items.empty()) return CreateItem(prototype);
    Item item = std::move(items.back());
    items.pop_back();
    return item;
  }
  // Ignores null.
  void PutItem(Item item) {
    if (!item) return;
    DisableItem(item);
    items.push_back(std::move(item));
  }
  void PutItems(std::vector<Item> returned) {
    for (Item& item : returned) PutItem(std::move(item));
  }

 protected:
  explicit Pool(Prototype prototype) : prototype(std::move(prototype)) {}

  // Creates `count` items in advance. Subclasses call it in their constructors.
  void Fill(std::size_t count) {
    while (items.size() < count) items.push_back(CreateItem(prototype));
  }

  virtual Item CreateItem(const Prototype& prototype) = 0;
  virtual void DisableItem(Item&) {}

  std::vector<Item>& IdleItems() { return items; }

 private:
  Prototype prototype;
  std::vector<Item> items;
};

}  // namespace Quenvale::GameCore
