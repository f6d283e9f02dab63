#include "pictures/BoxArea.h"

#include "scene/ComponentType.h"

namespace Engine {
namespace {

const ComponentType<BoxArea> type;

}  // namespace

void BoxArea::Describe(Fields& field) {
  WorldGraphic::Describe(field);
  field("box", box);
}

}  // namespace Engine
