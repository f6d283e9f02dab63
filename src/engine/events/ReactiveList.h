#pragma once

#include <algorithm>
#include <cstddef>
#include <stdexcept>
#include <string>
#include <utility>
#include <vector>

#include "events/Event.h"

namespace Engine {

// A list with events for its changes. They carry the index and the value, Replaced the new value.
template <class T>
class ReactiveList {
 public:
  Event<std::size_t, const T&> Added;
  Event<std::size_t, const T&> Removed;
  Event<std::size_t, const T&> Replaced;
  Event<std::size_t, std::size_t> Moved;  // the old and the new index
  Event<> Cleared;

  std::size_t Count() const { return items.size(); }
  bool IsEmpty() const { return items.empty(); }
  const T& operator[](std::size_t index) const { return items.at(index); }
  auto begin() const { return items.begin(); }
  auto end() const { return items.end(); }

  void Add(T item) { Insert(items.size(), std::move(item)); }
  void Insert(std::size_t index, T item) {
    if (index > items.size()) throw std::out_of_range("ReactiveList: no place " + std::to_string(index));
    const T told = item;  // a handler may change the list again
    items.insert(items.begin() + static_cast<std::ptrdiff_t>(index), std::move(item));
    Added.Raise(index, told);
  }
  void Replace(std::size_t index, T item) {
    const T told = item;
    items.at(index) = std::move(item);
    Replaced.Raise(index, told);
  }
  void Move(std::size_t from, std::size_t to) {
    if (std::max(from, to) >= items.size()) {
      throw std::out_of_range("ReactiveList: no way from " + std::to_string(from) + " to " +
                              std::to_string(to));
    }
    T item = std::move(items[from]);
    items.erase(items.begin() + static_cast<std::ptrdiff_t>(from));
    items.insert(items.begin() + static_cast<std::ptrdiff_t>(to), std::move(item));
    Moved.Raise(from, to);
  }
  void RemoveAt(std::size_t index) {
    const T told = std::move(items.at(index));
    items.erase(items.begin() + static_cast<std::ptrdiff_t>(index));
    Removed.Raise(index, told);
  }
  // Returns whether the item was there.
  bool Remove(const T& item) {
    for (std::size_t i = 0; i < items.size(); ++i) {
      if (items[i] == item) {
        RemoveAt(i);
        return true;
      }
    }
    return false;
  }
  void Clear() {
    if (items.empty()) return;
    items.clear();
    Cleared.Raise();
  }

 private:
  std::vector<T> items;
};

}  // namespace Engine
