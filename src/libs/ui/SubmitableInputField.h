#pragma once

#include "widgets/TextInput.h"

namespace Quenvale::GameCore {

// Tells in its end-of-edit event whether the player submitted the text or only left the field.
class SubmitableInputField final : public Engine::TextInput {
 public:
  bool IsSubmitNow() const { return IsSubmitting(); }
};

}  // namespace Quenvale::GameCore
