#pragma once

#include <algorithm>
#include <cstddef>
#include <map>
#include <vector>

namespace Quenvale::GameCore {

// A read-only view of a list, which its owner can still change. The list must outlive the view.
template <class T>
class ImmutableList {
 public:
  explicit ImmutableList(const std::vector<T>& list) : list(&list) {}

  std::size_t Count() const { return list->size(); }
  const T& operator[](std::size_t index) const { return list->at(index); }
  // -1 if the item is not in the list.
  int IndexOf(const T& item) const {
    const auto found = std::find(begin(), end(), item);
    return found == end() ? -1 : static_cast<int>(found - begin());
  }
  bool Contains(const T& item) const { return IndexOf(item) >= 0; }
  auto begin() const { return list->begin(); }
  auto end() const { return list->end(); }

 private:
  const std::vector<T>* list;
};

// Like ImmutableList, for a map.
template <class TKey, class TValue>
class ImmutableDictionary {
 public:
  explicit ImmutableDictionary(const std::map<TKey, TValue>& dictionary) : dictionary(&dictionary) {}

  std::size_t Count() const { return dictionary->size(); }
  const TValue& operator[](const TKey& key) const { return dictionary->at(key); }
  bool ContainsKey(const TKey& key) const { return dictionary->contains(key); }
  const TValue* TryGetValue(const TKey& key) const {
    const auto found = dictionary->find(key);
    return found == end() ? nullptr : &found->second;
  }
  auto begin() const { return dictionary->begin(); }
  auto end() const { return dictionary->end(); }

 private:
  const std::map<TKey, TValue>* dictionary;
};

namespace CollectionExtensions {

template <class T>
ImmutableList<T> ToImmutable(const std::vector<T>& list) {
  return ImmutableList<T>(list);
}
template <class TKey, class TValue>
ImmutableDictionary<TKey, TValue> ToImmutable(const std::map<TKey, TValue>& dictionary) {
  return ImmutableDictionary<TKey, TValue>(dictionary);
}

}  // namespace CollectionExtensions

}  // namespace Quenvale::GameCore
