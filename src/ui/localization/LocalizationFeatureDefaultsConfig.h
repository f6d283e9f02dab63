#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "data/Fields.h"

namespace Quenvale::GameCore::Features::Localization {

// How often newer texts are looked for if UpdateLocalizationOnStartup is true. Never works like Always.
enum class LocalizationUpdateFrequency : std::int32_t {
  Always = 0,
  Never = 1,
  Daily = 2,
  Weekly = 3,
  Monthly = 4,
  OnlyOnce = 5,
  EveryOtherDay = 6,
};
ENGINE_NAMES(LocalizationUpdateFrequency, Always, Never, Daily, Weekly, Monthly, OnlyOnce, EveryOtherDay)

// The content of "localization_defaults.json", which a server can replace.
struct LocalizationFeatureDefaultsConfig {
  bool EnableLanguageButtonInSettings = false;
  bool UpdateLocalizationOnStartup = false;
  bool ForceUpdateLocalization = false;
  Localization::LocalizationUpdateFrequency LocalizationUpdateFrequency =
      Localization::LocalizationUpdateFrequency::Daily;
  std::vector<std::string> OnStartSelectionRegions;  // countries whose players are asked for their language

  void Describe(Engine::Fields& field) {
    field("enable_language_button_in_settings", EnableLanguageButtonInSettings);
    field("update_on_startup", UpdateLocalizationOnStartup);
    field("force_update", ForceUpdateLocalization);
    field("update_frequency", LocalizationUpdateFrequency);
    field("regions_where_show_change_localization_on_start", OnStartSelectionRegions);
  }
};

}  // namespace Quenvale::GameCore::Features::Localization
