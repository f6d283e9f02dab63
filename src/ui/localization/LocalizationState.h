#pragma once

#include "data/Fields.h"

namespace Quenvale::GameCore::Features::Localization {

struct LocalizationState {
  bool ChangeLanguageWasShowed = false;

  void SetDefaultValues() { *this = {}; }
  void Describe(Engine::Fields& field) { field("change_language_was_showed", ChangeLanguageWasShowed); }
};

}  // namespace Quenvale::GameCore::Features::Localization
