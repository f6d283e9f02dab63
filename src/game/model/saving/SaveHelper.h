#pragma once

#include <string>
#include <string_view>
#include <type_traits>

#include "data/Fields.h"
#include "persistence/save/DamagedSave.h"

// How the managers' states are written into the save and read from it.
namespace Quenvale::Emberfield::Model::SaveHelper {

// Replaces infinity by the largest number: JSON has no infinity, and the next start could not read the save.
void MakeFinite(Engine::Json& json);

template <class State>
Engine::Json Write(const State& state) {
  Engine::Json json = Engine::ToJson(state);
  MakeFinite(json);
  return json;
}

// Throws a DamagedSave if a value has a wrong type or isn't allowed: a default in its place would lose what
// the player has. Missing and unknown members are no error, since other versions may have written the save.
template <class State>
void Read(const Engine::Json& saved, State& state, std::string name) {
  try {
    Engine::ReadLasting(saved, state, std::move(name));
  } catch (const std::exception& error) {
    throw GameCore::Features::Save::DamagedSave(error.what());
  }
}

// Throws a DamagedSave unless `isRight`. For checks that need the settings, such as whether a hero is known.
inline void Expect(bool isRight, const std::string& what) {
  if (!isRight) throw GameCore::Features::Save::DamagedSave(what + " can't be");
}

// The limits of most saved numbers. Nobody plays that far, and the game can go on counting from there without
// an overflow.
inline constexpr Engine::Between kCount{0, 1e6};
inline constexpr Engine::Between kSeconds{-1e12, 1e12};

// Saves an enumeration value as its number.
template <class Enum>
void DescribeNumber(Engine::Fields& field, std::string_view name, Enum& value) {
  auto number = static_cast<std::underlying_type_t<Enum>>(value);
  field(name, number);
  value = static_cast<Enum>(number);
}

}  // namespace Quenvale::Emberfield::Model::SaveHelper
