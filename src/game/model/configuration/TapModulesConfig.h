#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "game/model/configuration/ModuleViewData.h"
#include "libs/model/BaseConfig.h"

namespace Quenvale::Emberfield::Model {

struct TapModuleData {
  std::string label;  // for designers
  std::int32_t id = 0;
  TapModuleViewData viewData;

  void Describe(Engine::Fields& field);
};

// The modules that shoot when the player taps.
class TapModulesConfig final : public CustomEditor::Models::BaseConfig {
 public:
  std::vector<TapModuleData> modules;

  const std::vector<TapModuleData>& Modules() const { return modules; }
  const TapModuleData& Get(std::int32_t id) const;  // throws for an unknown id

  void Describe(Engine::Fields& field) override;
};

}  // namespace Quenvale::Emberfield::Model
