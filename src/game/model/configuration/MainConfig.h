#pragma once

#include <vector>

#include "game/model/configuration/BaseViewConfig.h"
#include "libs/model/BaseConfig.h"

namespace Quenvale::Emberfield::Model {

// Names all settings of the game. The boot scene puts it into the game's container.
class MainConfig final : public Engine::SettingsObject {
 public:
  std::vector<Engine::Settings<CustomEditor::Models::BaseConfig>> configs;
  std::vector<Engine::Settings<BaseViewConfig>> viewConfigs;

  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, configs, viewConfigs); }
};

}  // namespace Quenvale::Emberfield::Model
