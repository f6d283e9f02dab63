#pragma once

#include <string>
#include <vector>

#include "core/results/Callbacks.h"
#include "data/Settings.h"
#include "events/Event.h"
#include "ui/localization/LocalizationFeatureDefaultsConfig.h"
#include "ui/localization/Modificator.h"

namespace Quenvale::GameCore::Features::Localization {

// Has the texts for the LocalizationFeature. A `language` is a name such as "English", or empty for the
// current one.
class Localizator : public Engine::SettingsObject {
 public:
  Engine::Event<> OnLocalizeEvent;  // all shown texts have to be updated

  virtual std::string CurrentLanguageCode() const = 0;
  virtual void SetCurrentLanguageCode(const std::string& code) = 0;
  // The device's language if the game offers it, otherwise the first that it offers.
  virtual std::string AvailableSystemLanguage() const = 0;

  // The key itself if it has no text.
  virtual std::string Get(const std::string& key, Modificator modificator, const std::string& language,
                          const std::vector<std::string>& parameters) const = 0;
  virtual std::string GetApplicationName(const std::string& language) const = 0;
  virtual bool HasTranslation(const std::string& key) const = 0;

  // Switches to another language if only some of the text sources offer the current one.
  virtual void FixCurrentLanguage() = 0;
  virtual std::vector<std::string> GetActiveLanguageCodeList() const = 0;
  // Looks for newer texts. Calls `onSuccess` even if there are none, or after an error.
  virtual void UpdateLanguages(const LocalizationFeatureDefaultsConfig& config, Block<> onSuccess) = 0;
};

}  // namespace Quenvale::GameCore::Features::Localization
