#pragma once

#include <string_view>

namespace Engine {

// What keys do to a text that is being edited.
enum class EditKey {
  EraseBefore,
  EraseAfter,
  Left,
  Right,
  Up,
  Down,
  Start,
  End,
  Enter,
  SelectAll,
  Copy,
  Cut,
  Paste
};

// Interface of components that receive typed text while their object has the focus.
class TextHandler {
 public:
  virtual void OnTextFocus(bool hasFocus) = 0;
  virtual void OnText(std::string_view text) = 0;
  // `selecting`: the shift key is held.
  virtual void OnEditKey(EditKey key, bool selecting) = 0;
};

}  // namespace Engine
