#pragma once

#include <list>
#include <set>
#include <string>
#include <string_view>
#include <vector>

#include "ui/localization/Language.h"
#include "ui/localization/Localizator.h"
#include "ui/localization/TextSource.h"

namespace Quenvale::Localization {

// Finds texts in the folders of "texts". If several of these sources have a text, the first one counts: first
// come those in GlobalLanguageSources, then those in the settings, then all others by name. The settings can
// also say where newer texts come from.
class PackageLocalizator final : public GameCore::Features::Localization::Localizator {
 public:
  using Modificator = GameCore::Features::Localization::Modificator;
  using DefaultsConfig = GameCore::Features::Localization::LocalizationFeatureDefaultsConfig;
  using UpdateFrequency = GameCore::Features::Localization::LocalizationUpdateFrequency;

  Engine::Lifetime lifetime;

  void Describe(Engine::Fields& field) override;

  std::string CurrentLanguageCode() const override { return current.code; }
  void SetCurrentLanguageCode(const std::string& code) override;
  std::string AvailableSystemLanguage() const override { return SystemLanguage().name; }

  std::string Get(const std::string& key, Modificator modificator, const std::string& language,
                  const std::vector<std::string>& parameters) const override;
  std::string GetApplicationName(const std::string& language) const override;
  bool HasTranslation(const std::string& key) const override;

  void FixCurrentLanguage() override;
  std::vector<std::string> GetActiveLanguageCodeList() const override;
  void UpdateLanguages(const DefaultsConfig& config, GameCore::Block<> onSuccess) override;

 private:
  void LoadSources(std::vector<TextSourceConfig> configs);
  void PutGlobalSourcesFirst();
  bool IsOffered(const Language& language) const;
  // `wanted` is a name or a code.
  const Language* FindLanguage(std::string_view wanted) const;
  const Language& LanguageOrCurrent(const std::string& name) const;
  const Language& SystemLanguage() const;
  void SwitchTo(const Language& language);
  // Empty if there is no such text.
  std::string FindText(const std::string& key, const Language& language, std::string_view form = {}) const;
  void NameMissing(const std::string& key) const;  // logs each missing key once

  std::vector<Language> languages;
  std::list<TextSource> sources;  // a list, since sorting must not move them in memory
  Language current;
  mutable std::set<std::string> missing;
};

}  // namespace Quenvale::Localization
