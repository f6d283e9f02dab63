#pragma once

#include "widgets/Text.h"

namespace Quenvale::GameCore {

// A text that ends with dots where it does not fit.
class ExtendedText final : public Engine::Text {
 public:
  ExtendedText();
};

}  // namespace Quenvale::GameCore
