#include "pictures/BoxArea.h"

#include "scene/ComponentType.h"

namespace Engine {
namespace {

const ComponentType<BoxArea> boxAreaType;

}  // namespace

void BoxArea::Describe(Fields& field) {
  WorldGraphic::Describe(field);
  ENGINE_FIELDS(field, box);
}

}  // namespace Engine
