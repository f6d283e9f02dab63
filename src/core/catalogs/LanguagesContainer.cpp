#include "core/catalogs/LanguagesContainer.h"

#include <algorithm>

#include "text/Unicode.h"

namespace Quenvale::GameCore {
namespace {

const Engine::SettingsType<LanguagesContainer> languagesContainerType;

bool IsFor(const FlagConfigData& language, const std::string& code) {
  return language.languageCode == code || std::ranges::count(language.associationCodes, code) > 0;
}

}  // namespace

void FlagConfigData::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, languageCode, associationCodes);
}

std::string LanguagesContainer::GetLanguageCode(std::string_view code) const {
  if (languages.empty()) return std::string(code);
  const std::string lowerCode = Engine::ToLower(code);
  for (const FlagConfigData& language : languages) {
    if (IsFor(language, lowerCode)) return language.languageCode;
  }
  return lowerCode;
}

}  // namespace Quenvale::GameCore
