#pragma once

#include <string>

#include "data/Fields.h"

namespace Quenvale::Localization {

// A language in "texts/languages.json". Players whose own language isn't offered get the first one that is.
struct Language {
  std::string code;  // "en", also the name of its text files
  std::string name;  // "English"
  bool isRightToLeft = false;

  void Describe(Engine::Fields& field) { ENGINE_FIELDS(field, code, name, isRightToLeft); }
};

}  // namespace Quenvale::Localization
