#include "canvas/LayoutElement.h"

#include "scene/ComponentType.h"

namespace Engine {
namespace {
const ComponentType<LayoutElement> layoutElementType;
}

void LayoutElement::SetMinimumSize(Vector2 size) {
  width.minimum = size.x;
  height.minimum = size.y;
}

void LayoutElement::SetPreferredSize(Vector2 size) {
  width.preferred = size.x;
  height.preferred = size.y;
}

void LayoutElement::Describe(Fields& field) {
  field("minimumWidth", width.minimum);
  field("minimumHeight", height.minimum);
  field("preferredWidth", width.preferred);
  field("preferredHeight", height.preferred);
  field("flexibleWidth", width.flexible);
  field("flexibleHeight", height.flexible);
  ENGINE_FIELDS(field, priority, ignoresLayout);
}

}  // namespace Engine
