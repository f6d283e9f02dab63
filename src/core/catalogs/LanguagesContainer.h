#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "data/Settings.h"

namespace Quenvale::GameCore {

struct FlagConfigData {
  std::string languageCode;
  std::vector<std::string> associationCodes;  // locales and countries that use the language

  void Describe(Engine::Fields& field);
};

// The game's languages, and which of them suits a locale.
struct LanguagesContainer final : Engine::SettingsObject {
  std::vector<FlagConfigData> languages;

  const std::vector<FlagConfigData>& Flags() const { return languages; }
  // The language for a locale or country, or just the code if no language lists it.
  std::string GetLanguageCode(std::string_view code) const;

  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, languages); }
};

}  // namespace Quenvale::GameCore
