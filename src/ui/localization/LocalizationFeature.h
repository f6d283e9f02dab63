#pragma once

#include <concepts>
#include <string>
#include <vector>

#include "core/features/Feature.h"
#include "core/features/ICoreSaveable.h"
#include "core/host/HostedFeatures.h"
#include "ui/localization/LocalizationFeatureConfig.h"
#include "ui/localization/LocalizationState.h"
#include "ui/localization/TextParameter.h"

namespace Quenvale::GameCore::Features::Localization {

// Gives everybody the texts of the game in the player's language. A key without a text comes back as it is.
class LocalizationFeature final : public Feature, public ICoreSaveable, public IHostLocalization {
 public:
  explicit LocalizationFeature(const LocalizationFeatureConfig& config);

  std::vector<FeatureDependencyType> DependencyMask() const override {
    return {FeatureDependencyType::VORN, FeatureDependencyType::VORNFiles};
  }

  // Raised when the language has changed or newer texts have come: all shown texts have to be updated.
  static Engine::Event<>& OnLocalizeEvent();

  //   Get("QVGC_EXIT_HEADER", Modificator::ToUpper)
  //   Get("PLURAL_DAYS", 3)                              the number fills "{[0]}" and chooses the plural form
  //   Get("X_EVOLVED", Modificator::ToUpper, heroName)   the same with the parameters last
  std::string Get(const std::string& key) const override { return Translate(key, {}, {}, {}); }
  std::string Get(const std::string& key, Modificator modificator, const LanguageName& language = {}) const {
    return Translate(key, modificator, language, {});
  }
  std::string Get(const std::string& key, const TextParameter& count0, Modificator modificator = {},
                  const LanguageName& language = {}) const {
    return Translate(key, modificator, language, {count0.text});
  }
  std::string Get(const std::string& key, const TextParameter& count0, const TextParameter& count1,
                  Modificator modificator = {}, const LanguageName& language = {}) const {
    return Translate(key, modificator, language, {count0.text, count1.text});
  }
  std::string Get(const std::string& key, const TextParameter& count0, const TextParameter& count1,
                  const TextParameter& count2, Modificator modificator = {},
                  const LanguageName& language = {}) const {
    return Translate(key, modificator, language, {count0.text, count1.text, count2.text});
  }
  template <std::convertible_to<TextParameter>... Parameters>
  requires(sizeof...(Parameters) > 0) std::string
      Get(const std::string& key, Modificator modificator, const Parameters&... parameters)
  const { return Translate(key, modificator, {}, {TextParameter(parameters).text...}); }
  bool HasTranslation(const std::string& key) const;

  // The name of the language that suits the device; empty without a localizator.
  std::string AvailableSystemLanguage() const;

  // These throw without a localizator in the settings.
  std::string GetApplicationName(const LanguageName& language = {}) const {
    return config.localizator->GetApplicationName(language.name);
  }
  std::string CurrentLanguageCode() const { return config.localizator->CurrentLanguageCode(); }
  // Changes every text of the application.
  void SetCurrentLanguageCode(const std::string& code) { config.localizator->SetCurrentLanguageCode(code); }
  std::vector<std::string> GetActiveLanguageCodeList() const {
    return config.localizator->GetActiveLanguageCodeList();
  }
  void FixCurrentLanguage() { config.localizator->FixCurrentLanguage(); }

  // Null if the settings list no languages.
  const GameCore::LanguagesContainer* LanguagesContainer() const { return config.languagesContainer.Find(); }
  bool EnableLanguageSelection() const { return enableLanguageSelection; }
  void SetEnableLanguageSelection(bool enable) { enableLanguageSelection = enable; }
  const std::vector<std::string>& OnStartSelectionRegions() const { return onStartSelectionRegions; }
  void SetOnStartSelectionRegions(std::vector<std::string> regions) {
    onStartSelectionRegions = std::move(regions);
  }
  bool ChangeLanguageWasShowed() const { return state.ChangeLanguageWasShowed; }
  void SetChangeLanguageWasShowed(bool wasShowed) override { state.ChangeLanguageWasShowed = wasShowed; }
  bool IsChangeLanguageRequiredOnStartup(const std::string& locale) const override;

  std::string SaveKey() const override { return "localization"; }
  Engine::Json GenerateSaveData() override { return Engine::ToJson(state); }
  void PrepareFromSave(const Engine::Json& saveData) override;
  void SaveNotFound() override { state.SetDefaultValues(); }

 protected:
  Engine::Task<> InitProcess(FeaturesInitOptions initOptions, IFeatureStorage& featureStorage) override;

 private:
  void NameLargeNumbers() const;
  LocalizationFeatureDefaultsConfig ReadParameters(const IFeatureStorage& features) const;
  std::string Translate(const std::string& key, Modificator modificator, const LanguageName& language,
                        const std::vector<std::string>& parameters) const;

  const LocalizationFeatureConfig& config;
  LocalizationState state;
  bool enableLanguageSelection = false;
  std::vector<std::string> onStartSelectionRegions;
};

// The texts of the running program. Without the feature, each text is its key. Views of the game's screens
// call Texts() instead, see game/screens/View.h.
const LocalizationFeature& TheTexts();

struct LocalizationFeatureExtensions {
  static LocalizationFeature* Localization(const IFeatureStorage& storage) {
    return storage.FindFeature<LocalizationFeature>();
  }
};

}  // namespace Quenvale::GameCore::Features::Localization
