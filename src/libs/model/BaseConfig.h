#pragma once

#include <string>

#include "data/Settings.h"

namespace CustomEditor::Models {

// The base of the settings that designers edit.
class BaseConfig : public Engine::SettingsObject {
 public:
  // The folder in which tools keep the records of these settings; may be empty.
  const std::string& ConfigFolder() const { return configFolder; }
  bool HasConfigFolder() const { return !configFolder.empty(); }

  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, configFolder); }

 private:
  std::string configFolder;
};

}  // namespace CustomEditor::Models
