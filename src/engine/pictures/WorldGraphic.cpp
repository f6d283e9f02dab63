#include "pictures/WorldGraphic.h"

#include "application/Application.h"
#include "pictures/World.h"

namespace Engine {

WorldGraphic::WorldGraphic() {
  The<World>().Enter(*this);
}

WorldGraphic::~WorldGraphic() {
  // The last ones may end after the world did.
  if (Application::Current().Has<World>()) The<World>().Leave(*this);
}

void WorldGraphic::Describe(Fields& field) {
  field("color", color);
  field("sortingLayer", sortingLayer);
  field("sortingOrder", sortingOrder);
}

}  // namespace Engine
