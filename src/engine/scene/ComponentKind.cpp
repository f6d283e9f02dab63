/*
 * Hands out indexes from 0 upwards, by which ComponentKind files its cast results.
 */
#include "scene/ComponentKind.h"

namespace Engine {

std::size_t NextCastNumber() {
  static std::size_t next = 0;
  return next++;
}

}  // namespace Engine
