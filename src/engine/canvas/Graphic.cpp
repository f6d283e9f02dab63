#include "canvas/Graphic.h"

namespace Engine {

void Graphic::CopyLooks(const Graphic& original) {
  ReadTolerantly(ToJson(original), *this);
}

}  // namespace Engine
