#pragma once

#include <algorithm>
#include <cstddef>
#include <stdexcept>
#include <vector>

namespace Quenvale::Emberfield::Model {

// Entry i of the list; beyond its ends, the first or the last entry. Throws if the list is empty.
template <class Value>
Value ValueAt(const std::vector<Value>& values, std::ptrdiff_t i) {
  if (values.empty()) throw std::runtime_error("A list of values by level is empty");
  return values[std::clamp<std::ptrdiff_t>(i, 0, std::ssize(values) - 1)];
}

}  // namespace Quenvale::Emberfield::Model
