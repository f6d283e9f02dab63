#include "ui/localization/LocalizationFeature.h"

#include <algorithm>

#include "application/Application.h"
#include "backend/ParameterReader.h"
#include "backend/VORNFilesFeature.h"
#include "core/features/FeatureBuilder.h"
#include "core/host/QVGC.h"
#include "core/results/Answer.h"
#include "core/results/Logger.h"
#include "libs/text/AmountUtils.h"

namespace Quenvale::GameCore::Features::Localization {
namespace {

const FeatureBuilder localizationBuilder(FeatureDependencyType::Localization,
                                         [](const GCConfig& config, IAppEvents&) -> std::unique_ptr<Feature> {
                                           const auto* found =
                                               config.Find<LocalizationFeatureConfig>("localization");
                                           return found ? std::make_unique<LocalizationFeature>(*found)
                                                        : nullptr;
                                         });

const ParameterReader localizationReader("localization_defaults.json",
                                         ParameterReader::Into<LocalizationFeatureDefaultsConfig>);

// Not a member, so that texts can subscribe before the feature exists.
struct LocalizeEvent {
  Engine::Event<> event;
};

struct WithoutFeature {
  LocalizationFeatureConfig config;
  LocalizationFeature keys{config};
};

}  // namespace

const LocalizationFeature& TheTexts() {
  const auto* feature =
      QVGC::IsInternalInitiated() ? QVGC::Features()->FindFeature<LocalizationFeature>() : nullptr;
  return feature ? *feature : Engine::The<WithoutFeature>().keys;
}

Engine::Event<>& LocalizationFeature::OnLocalizeEvent() {
  return Engine::The<LocalizeEvent>().event;
}

LocalizationFeature::LocalizationFeature(const LocalizationFeatureConfig& config)
    : Feature(FeatureDependencyType::Localization, "Localization Feature"), config(config) {
  if (config.localizator)
    config.localizator->OnLocalizeEvent.Add(*this, [this] {
      NameLargeNumbers();
      OnLocalizeEvent().Raise();
    });
}

// The suffixes of large numbers, such as "K", are texts too.
void LocalizationFeature::NameLargeNumbers() const {
  if (HasTranslation("MULTIPLIERS")) AmountUtils::SetupMultipliersFromString(Get("MULTIPLIERS"));
}

Engine::Task<> LocalizationFeature::InitProcess(FeaturesInitOptions, IFeatureStorage& featureStorage) {
  if (config.localizator && config.fixCurrentLanguageOnStartup) FixCurrentLanguage();
  NameLargeNumbers();

  const LocalizationFeatureDefaultsConfig parameters = ReadParameters(featureStorage);
  enableLanguageSelection = parameters.EnableLanguageButtonInSettings;
  onStartSelectionRegions = parameters.OnStartSelectionRegions;

  if (!config.localizator || !parameters.UpdateLocalizationOnStartup) co_return;
  co_await Answer(*this, [&](Block<> onUpdated) {
    config.localizator->UpdateLanguages(parameters, std::move(onUpdated));
  });
}

// Without the file, the default parameters are used.
LocalizationFeatureDefaultsConfig LocalizationFeature::ReadParameters(const IFeatureStorage& features) const {
  LocalizationFeatureDefaultsConfig parameters;
  const Engine::Json given =
      VORNFiles::VORNFilesFeatureExtensions::Parameters(features, config.paramsFileName);
  if (!given.IsObject()) Logger::Error(LogTag(), config.paramsFileName + " holds no parameters");
  Engine::ReadTolerantly(given, parameters);
  return parameters;
}

std::string LocalizationFeature::Translate(const std::string& key, Modificator modificator,
                                           const LanguageName& language,
                                           const std::vector<std::string>& parameters) const {
  return config.localizator ? config.localizator->Get(key, modificator, language.name, parameters) : key;
}

bool LocalizationFeature::HasTranslation(const std::string& key) const {
  return config.localizator && config.localizator->HasTranslation(key);
}

std::string LocalizationFeature::AvailableSystemLanguage() const {
  return config.localizator ? config.localizator->AvailableSystemLanguage() : "";
}

bool LocalizationFeature::IsChangeLanguageRequiredOnStartup(const std::string& locale) const {
  return !ChangeLanguageWasShowed() &&
         std::ranges::find(onStartSelectionRegions, locale) != onStartSelectionRegions.end();
}

void LocalizationFeature::PrepareFromSave(const Engine::Json& saveData) {
  state = {};
  Engine::ReadTolerantly(saveData, state);
}

}  // namespace Quenvale::GameCore::Features::Localization
