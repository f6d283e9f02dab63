#pragma once

#include <string>

namespace Quenvale::Emberfield {

// Answers a press that does nothing, so that none is silent: it says what is missing, or what to wait for.
void ShowHint(std::string message);

// Tells in the same place of something that is no refusal, and so without its sound.
void ShowNote(std::string message);

// For whoever refuses a press in another way.
void PlayRefusal();

}  // namespace Quenvale::Emberfield
