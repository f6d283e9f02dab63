#pragma once

#include <cstddef>
#include <string>
#include <string_view>

#include "data/Names.h"

namespace Engine {

// A text while it is edited: its characters, the caret, the selection, and rules for what can be typed.
class TextEdit {
 public:
  enum class Content { Any, WholeNumber, DecimalNumber };

  Content content = Content::Any;
  bool hasLines = false;  // otherwise line breaks are left out
  std::size_t limit = 0;  // in UTF-16 units, as servers count; 0 means no limit

  std::string Text() const;
  std::size_t Length() const { return characters.size(); }
  // Leaves out what the rules above forbid. The caret keeps its distance from the end.
  void SetText(std::string_view text);

  std::size_t Caret() const { return caret; }
  std::size_t SelectionStart() const { return caret < anchor ? caret : anchor; }
  std::size_t SelectionEnd() const { return caret < anchor ? anchor : caret; }
  bool HasSelection() const { return caret != anchor; }
  std::string Selected() const;
  // With `selecting`, the selection is extended to the new place; otherwise it ends.
  void MoveCaret(std::size_t place, bool selecting = false);
  void SelectAll();

  // Replaces the selection by the text, and leaves out what the rules above forbid.
  void Insert(std::string_view text);
  // These erase the selection, or else one character beside the caret.
  void EraseBefore();
  void EraseAfter();

 private:
  bool MayStand(char32_t character) const;
  void EraseSelected();

  std::u32string characters;
  std::size_t caret = 0;
  std::size_t anchor = 0;  // the other end of the selection
};
ENGINE_NAMES(TextEdit::Content, Any, WholeNumber, DecimalNumber)

}  // namespace Engine
