#include "ui/languages/LanguageNames.h"

#include "text/Unicode.h"
#include "ui/localization/LocalizationFeature.h"

namespace Quenvale::GameCore::Features::Settings {

std::string LanguageNames::CurrentCode() {
  const auto& localization = Localization::TheTexts();
  const auto* languages = localization.LanguagesContainer();
  const std::string code = localization.CurrentLanguageCode();
  return languages ? languages->GetLanguageCode(code) : code;
}

std::string LanguageNames::Of(const std::string& code) {
  return Localization::TheTexts().Get("LANGUAGE_" + Engine::ToUpper(code));
}

}  // namespace Quenvale::GameCore::Features::Settings
