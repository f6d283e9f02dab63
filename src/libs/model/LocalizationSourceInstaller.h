#pragma once

#include <string>
#include <vector>

#include "events/Event.h"
#include "libs/model/LocalizationSourcesConfig.h"

namespace CustomEditor::Models {

// The language sources that hold for the whole program. Whoever reads texts from them reloads on each change.
struct GlobalLanguageSources {
  std::vector<std::string> names;
  Engine::Event<> Changed;
};

namespace LocalizationSourceInstaller {

void Install(const LocalizationSourcesConfig& config);

}  // namespace LocalizationSourceInstaller
}  // namespace CustomEditor::Models
