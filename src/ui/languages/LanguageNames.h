#pragma once

#include <string>

namespace Quenvale::GameCore::Features::Settings::LanguageNames {

// The code of the current language, as LanguagesContainer spells it.
std::string CurrentCode();
// The name, written in the language itself.
std::string Of(const std::string& code);

}  // namespace Quenvale::GameCore::Features::Settings::LanguageNames
