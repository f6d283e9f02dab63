#pragma once

#include <string>

#include "core/catalogs/LanguagesContainer.h"
#include "data/Settings.h"
#include "ui/localization/Localizator.h"

namespace Quenvale::GameCore::Features::Localization {

struct LocalizationFeatureConfig {
  bool fixCurrentLanguageOnStartup = true;
  std::string paramsFileName = "localization_defaults.json";
  Engine::Settings<Localizator> localizator;
  Engine::Settings<GameCore::LanguagesContainer> languagesContainer;

  void Describe(Engine::Fields& field) {
    ENGINE_FIELDS(field, fixCurrentLanguageOnStartup, paramsFileName, localizator, languagesContainer);
  }
};

}  // namespace Quenvale::GameCore::Features::Localization
