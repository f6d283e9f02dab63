#pragma once

#include "data/Fields.h"

namespace Quenvale::GameCore::Features::Localization {

// The part of the save about the language.
struct LocalizationState {
  bool ChangeLanguageWasShowed = false;

  void SetDefaultValues() { *this = {}; }
  void Describe(Engine::Fields& field) { field("change_language_was_showed", ChangeLanguageWasShowed); }
};

}  // namespace Quenvale::GameCore::Features::Localization
