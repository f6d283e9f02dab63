#pragma once

#include <string>

// The languages of the game, as the player reads of them.
namespace Quenvale::GameCore::Features::Settings::LanguageNames {

// The code of the one that is chosen, as the catalogue of languages has it.
std::string CurrentCode();
// Written in the language itself, whatever the present one is.
std::string Of(const std::string& code);

}  // namespace Quenvale::GameCore::Features::Settings::LanguageNames
