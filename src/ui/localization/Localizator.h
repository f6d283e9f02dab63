#pragma once

#include <string>
#include <vector>

#include "core/results/Callbacks.h"
#include "data/Settings.h"
#include "events/Event.h"
#include "ui/localization/LocalizationFeatureDefaultsConfig.h"
#include "ui/localization/Modificator.h"

namespace Quenvale::GameCore::Features::Localization {

// Where the texts come from, as the feature sees it. Languages are named ("English"); an empty name is the
// current one.
class Localizator : public Engine::SettingsObject {
 public:
  Engine::Event<> OnLocalizeEvent;  // every text that is shown has to be asked for again

  virtual std::string CurrentLanguageCode() const = 0;
  virtual void SetCurrentLanguageCode(const std::string& code) = 0;
  // The device's, if it is offered, otherwise the first one.
  virtual std::string AvailableSystemLanguage() const = 0;

  // The key itself if it has no text.
  virtual std::string Get(const std::string& key, Modificator modificator, const std::string& language,
                          const std::vector<std::string>& parameters) const = 0;
  virtual std::string GetApplicationName(const std::string& language) const = 0;
  virtual bool HasTranslation(const std::string& key) const = 0;

  // Leaves a language that only a part of the texts has.
  virtual void FixCurrentLanguage() = 0;
  virtual std::vector<std::string> GetActiveLanguageCodeList() const = 0;
  // Looks for newer texts. Without any it is a success as well.
  virtual void UpdateLanguages(const LocalizationFeatureDefaultsConfig& config, Block<> onSuccess) = 0;
};

}  // namespace Quenvale::GameCore::Features::Localization
