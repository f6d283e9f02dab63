#pragma once

#include <string>

namespace Quenvale::Emberfield {

// Tells the player, with a sound, why a press does nothing.
void ShowHint(std::string message);

// Like ShowHint, but without the sound: for messages that don't refuse a press.
void ShowNote(std::string message);

// The sound of ShowHint, without a message.
void PlayRefusal();

}  // namespace Quenvale::Emberfield
