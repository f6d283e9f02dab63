#pragma once

#include <string>
#include <vector>

#include "libs/model/BaseConfig.h"

namespace CustomEditor::Models {

// The folders in assets/texts that are searched first for a text.
class LocalizationSourcesConfig final : public BaseConfig {
 public:
  const std::vector<std::string>& Sources() const { return sources; }

  void Describe(Engine::Fields& field) override {
    BaseConfig::Describe(field);
    ENGINE_FIELDS(field, sources);
  }

 private:
  std::vector<std::string> sources;
};

}  // namespace CustomEditor::Models
