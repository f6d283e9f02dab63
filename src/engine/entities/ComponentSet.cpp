#include "entities/ComponentSet.h"

#include <stdexcept>

namespace Engine {

std::size_t NextComponentNumber() {
  static std::size_t next = 0;
  if (next == ComponentSet::kCapacity)
    throw std::length_error("Too many component types: raise the capacity of ComponentSet");
  return next++;
}

}  // namespace Engine
