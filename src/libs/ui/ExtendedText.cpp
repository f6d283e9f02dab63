#include "libs/ui/ExtendedText.h"

#include "scene/ComponentType.h"

namespace Quenvale::GameCore {
namespace {
const Engine::ComponentType<ExtendedText> extendedTextType;
}

ExtendedText::ExtendedText() {
  Engine::TextStyle style = Style();
  style.cutsOverflow = true;
  SetStyle(style);
}

}  // namespace Quenvale::GameCore
