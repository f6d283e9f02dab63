#pragma once

#include <cstddef>

#include "canvas/Graphic.h"

namespace Engine {

class Text;

// Shows the caret and the selection in a text. Its object covers that of the text.
class TextCaret final : public Graphic {
 public:
  void Show(const Text& text, std::size_t caret, std::size_t selectionStart, std::size_t selectionEnd);

  // Where the caret stands before this character, in local points.
  Rectangle PlaceBefore(std::size_t character) const;
  // The place between characters that is nearest to a local point.
  std::size_t NearestPlace(Vector2 localPoint) const;

  void Draw(Painter& painter) override;

 private:
  Rectangle PlaceOnEmptyLine(std::size_t character) const;

  Ref<const Text> text;
  std::size_t caret = 0;
  std::size_t selectionStart = 0;
  std::size_t selectionEnd = 0;
  double shownSince = 0;  // so that the caret doesn't blink while it moves
};

}  // namespace Engine
