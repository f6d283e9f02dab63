#include "pictures/WorldGraphic.h"

#include "application/Application.h"
#include "pictures/WorldGraphics.h"

namespace Engine {

WorldGraphic::WorldGraphic() {
  The<WorldGraphics>().Enter(*this);
}

WorldGraphic::~WorldGraphic() {
  // At the program's end, WorldGraphics may be gone already.
  if (Application::Current().Has<WorldGraphics>()) The<WorldGraphics>().Leave(*this);
}

void WorldGraphic::Describe(Fields& field) {
  ENGINE_FIELDS(field, color, sortingLayer, sortingOrder);
}

}  // namespace Engine
