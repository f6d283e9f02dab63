#pragma once

#include <string>
#include <vector>

#include "events/Event.h"
#include "libs/model/LocalizationSourcesConfig.h"

namespace CustomEditor::Models {

// The folders in assets/texts that are searched first for a text.
struct GlobalLanguageSources {
  std::vector<std::string> names;
  Engine::Event<> Changed;
};

namespace LocalizationSourceInstaller {

void Install(const LocalizationSourcesConfig& config);

}  // namespace LocalizationSourceInstaller
}  // namespace CustomEditor::Models
