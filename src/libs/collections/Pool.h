#pragma once

#include <cstddef>
#include <utility>
#include <vector>

namespace Quenvale::GameCore {

// Keeps what is not needed now, for the next time; what came back last goes out first. An item is held by
// `Item`, and new ones are made from the prototype. The caller puts back only what it took here.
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
  // None is ignored.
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

  // For the constructors of pools that can create: so many are ready at once.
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
