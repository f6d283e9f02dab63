/*
 * Splits a listener's text into an operation's name and a component reference, which is then
 * resolved like other references.
 */
#include "scene/Operation.h"

namespace Engine {

void DescribeValue(Field& field, NamedListener& listener) {
  if (!field.Given().IsString()) return field.AddWrongKind("\"PATH:COMPONENT.OPERATION\"");
  const std::string text = field.Given().ToString();
  const auto colon = text.find(':');
  // The last dot counts, as object names may hold dots too: "A.b:Note.Leave" gives "Leave".
  const auto dot = text.rfind('.');
  if (colon == text.npos || dot == text.npos || dot < colon) {
    return field.AddProblem("\"" + text + "\" should be \"PATH:COMPONENT.OPERATION\"");
  }
  listener.operation = text.substr(dot + 1);
  const Json component = text.substr(0, dot);
  Field place(field, listener.operation, component);
  DescribeValue(place, listener.component);
}

}  // namespace Engine
