#pragma once

#include <algorithm>
#include <cstddef>
#include <initializer_list>
#include <ranges>
#include <span>
#include <stdexcept>
#include <variant>
#include <vector>

#include "data/Fields.h"
#include "tools/collections/OrderedTable.h"

namespace CustomEditor::Utils {

class SerializableHashSetBase {};

// A set. Documents keep its elements in a list named `m_keys`.
template <class T>
class SerializableHashSet : public SerializableHashSetBase {
 public:
  SerializableHashSet() = default;
  SerializableHashSet(std::initializer_list<T> values) { UnionWith(values); }
  template <std::ranges::input_range Range>
  explicit SerializableHashSet(const Range& values) {
    UnionWith(values);
  }

  bool Add(const T& value) { return table.Add(value, {}); }  // says whether it is new
  bool Remove(const T& value) { return table.Remove(value); }
  bool Contains(const T& value) const { return table.Find(value) != nullptr; }
  void Clear() { table.Clear(); }
  std::size_t Count() const { return table.Count(); }
  static constexpr bool IsReadOnly() { return false; }

  // In the order in which they were added.
  std::vector<T> Elements() const {
    std::vector<T> elements;
    for (const auto& [element, nothing] : table) elements.push_back(element);
    return elements;
  }
  auto begin() const { return std::views::keys(table).begin(); }
  auto end() const { return std::views::keys(table).end(); }

  template <class Range>
  void UnionWith(const Range& other) {
    for (const T& value : other) Add(value);
  }
  void IntersectWith(const SerializableHashSet& other) {
    for (const T& value : Elements()) {
      if (!other.Contains(value)) Remove(value);
    }
  }
  void ExceptWith(const SerializableHashSet& other) {
    for (const T& value : other.Elements()) Remove(value);
  }
  // Ends up with the values that are in only one of the sets.
  void SymmetricExceptWith(const SerializableHashSet& other) {
    for (const T& value : other.Elements()) {
      if (!Remove(value)) Add(value);
    }
  }

  bool IsSubsetOf(const SerializableHashSet& other) const {
    return std::ranges::all_of(Elements(), [&](const T& value) { return other.Contains(value); });
  }
  bool IsSupersetOf(const SerializableHashSet& other) const { return other.IsSubsetOf(*this); }
  bool IsProperSubsetOf(const SerializableHashSet& other) const {
    return Count() < other.Count() && IsSubsetOf(other);
  }
  bool IsProperSupersetOf(const SerializableHashSet& other) const { return other.IsProperSubsetOf(*this); }
  bool Overlaps(const SerializableHashSet& other) const {
    return std::ranges::any_of(Elements(), [&](const T& value) { return other.Contains(value); });
  }
  bool SetEquals(const SerializableHashSet& other) const {
    return Count() == other.Count() && IsSubsetOf(other);
  }

  void CopyFrom(const SerializableHashSet& other) { *this = other; }
  // Throws if there is no room behind the index.
  void CopyTo(std::span<T> values, std::size_t index) const {
    if (index > values.size() || Count() > values.size() - index)
      throw std::invalid_argument("there is no room");
    for (const T& value : Elements()) values[index++] = value;
  }

  void Describe(Engine::Fields& field) {
    std::vector<T> m_keys = Elements();
    ENGINE_FIELDS(field, m_keys);
    if (!field.IsReading()) return;
    Clear();
    UnionWith(m_keys);
  }

 private:
  Tools::OrderedTable<T, std::monostate> table;
};

}  // namespace CustomEditor::Utils
