#pragma once

#include <string>

#include "data/Settings.h"

namespace CustomEditor::Models {

// The base of the settings that designers edit.
class BaseConfig : public Engine::SettingsObject {
 public:
  // Where the records of these settings are kept, for tools; may be unset.
  const std::string& ConfigFolder() const { return configFolder; }
  bool HasConfigFolder() const { return !configFolder.empty(); }

  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, configFolder); }

 private:
  std::string configFolder;
};

}  // namespace CustomEditor::Models
