#pragma once

#include <memory>

#include "libs/collections/Pool.h"

namespace Quenvale::GameCore {

class IPoolItem {
 public:
  virtual ~IPoolItem() = default;

  virtual void ApplyPrototype(const IPoolItem& prototype) = 0;
  virtual void Disable() = 0;
};

// A pool of plain objects. New ones are made empty, and then copy the prototype.
template <class T>
class ItemPool final : public Pool<std::unique_ptr<T>, std::unique_ptr<T>> {
 public:
  explicit ItemPool(std::unique_ptr<T> prototype, std::size_t count = 0)
      : Pool<std::unique_ptr<T>, std::unique_ptr<T>>(std::move(prototype)) {
    this->Fill(count);
  }

 protected:
  std::unique_ptr<T> CreateItem(const std::unique_ptr<T>& prototype) override {
    auto item = std::make_unique<T>();
    item->ApplyPrototype(*prototype);
    return item;
  }
  void DisableItem(std::unique_ptr<T>& item) override { item->Disable(); }
};

}  // namespace Quenvale::GameCore
