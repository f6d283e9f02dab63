#pragma once

#include <cstdint>
#include <string>

#include "data/Fields.h"
#include "game/model/configuration/ModificatorType.h"

namespace Quenvale::Emberfield::Model {

// A bonus in the battle that a hero or a module gives just by being there.
struct AbilityData {
  std::int32_t Id = 0;
  ModificatorType Type{};
  float Value = 0;  // a module adds it at each level
  std::string Key;  // of its description

  float GetValue(std::int32_t level) const { return level == 0 ? 1 : Value * level + 1; }

  void Describe(Engine::Fields& field) { ENGINE_FIELDS(field, Id, Type, Value, Key); }
};

// A module's bonus with an additional factor. The game doesn't use it.
struct ModuleAbilityData {
  ModificatorType type{};
  float value = 0;
  float multiplier = 0;

  void Describe(Engine::Fields& field) { ENGINE_FIELDS(field, type, value, multiplier); }
};

}  // namespace Quenvale::Emberfield::Model
