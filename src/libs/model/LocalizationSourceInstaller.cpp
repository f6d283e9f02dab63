#include "libs/model/LocalizationSourceInstaller.h"

#include "application/Application.h"

namespace CustomEditor::Models {
namespace {
const Engine::SettingsType<LocalizationSourcesConfig> localizationSourcesConfigType;
}

void LocalizationSourceInstaller::Install(const LocalizationSourcesConfig& config) {
  auto& sources = Engine::The<GlobalLanguageSources>();
  sources.names = config.Sources();
  sources.Changed.Raise();
}

}  // namespace CustomEditor::Models
