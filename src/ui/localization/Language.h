#pragma once

#include <string>

#include "data/Fields.h"

namespace Quenvale::Localization {

// One of those in "texts/languages.json"; the first is shown to players whose own is not among them.
struct Language {
  std::string code;  // "en", as the files of its texts are named
  std::string name;  // "English"
  bool isRightToLeft = false;

  void Describe(Engine::Fields& field) { ENGINE_FIELDS(field, code, name, isRightToLeft); }
};

}  // namespace Quenvale::Localization
