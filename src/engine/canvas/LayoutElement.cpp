#include "canvas/LayoutElement.h"

#include "scene/ComponentType.h"

namespace Engine {
namespace {
const ComponentType<LayoutElement> layoutElementType;
}

void LayoutElement::SetMinimumSize(Vector2 size) {
  SetMinimumWidth(size.x);
  SetMinimumHeight(size.y);
}

void LayoutElement::SetPreferredSize(Vector2 size) {
  SetPreferredWidth(size.x);
  SetPreferredHeight(size.y);
}

void LayoutElement::Describe(Fields& field) {
  field("minimumWidth", width.minimum);
  field("minimumHeight", height.minimum);
  field("preferredWidth", width.preferred);
  field("preferredHeight", height.preferred);
  field("flexibleWidth", width.flexible);
  field("flexibleHeight", height.flexible);
  ENGINE_FIELDS(field, priority, ignoresLayout);
  if (field.IsReading()) MarkTreeChanged();
}

}  // namespace Engine
