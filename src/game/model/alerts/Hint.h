#pragma once

#include <string>

namespace Quenvale::Emberfield {

// Answers a press that does nothing, so that none is silent: it says what is missing, or what to wait for.
void ShowHint(std::string message);

}  // namespace Quenvale::Emberfield
