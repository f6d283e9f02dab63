#pragma once

#include <string>

#include "data/Settings.h"

namespace CustomEditor::Models {

// The base of the settings that designers edit.
class BaseConfig : public Engine::SettingsObject {
 public:
  // A folder for tools. The game doesn't use it.
  const std::string& ConfigFolder() const { return configFolder; }
  bool HasConfigFolder() const { return !configFolder.empty(); }

  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, configFolder); }

 private:
  std::string configFolder;
};

}  // namespace CustomEditor::Models
