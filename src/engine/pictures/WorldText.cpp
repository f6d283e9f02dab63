#include "pictures/WorldText.h"

#include "scene/ComponentType.h"

namespace Engine {

namespace {

const ComponentType<WorldText> worldTextType;

}  // namespace

void WorldText::SetText(std::string_view newText) {
  if (text == newText) return;
  text = newText;
  isArranged = false;
}

void WorldText::Arrange() {
  if (isArranged) return;
  // There is no rectangle to fit in, only the point on which the text is aligned.
  TextStyle used = style;
  used.wraps = used.fitsSize = used.cutsOverflow = false;
  layout.SetText(text, used);
  layout.Arrange({});
  picture.LayoutChanged();
  isArranged = true;
}

float WorldText::Width() {
  Arrange();
  return layout.PreferredSize().x;
}

void WorldText::Draw(Painter& painter) {
  if (text.empty()) return;
  Arrange();
  look.color = GetColor();
  picture.Draw(painter, layout, look, {});
}

void WorldText::Describe(Fields& field) {
  WorldGraphic::Describe(field);
  ENGINE_FIELDS(field, text);
  style.Describe(field);
  look.Describe(field);
  isArranged = false;
}

}  // namespace Engine
