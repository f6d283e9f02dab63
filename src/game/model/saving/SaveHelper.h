#pragma once

#include <string>
#include <string_view>
#include <type_traits>

#include "data/Fields.h"
#include "persistence/save/DamagedSave.h"

// How the managers' states are written into the save and read from it.
namespace Quenvale::Emberfield::Model::SaveHelper {

// The largest number stands for what has outgrown it: JSON has no infinity, and the next start could not read
// the save.
void MakeFinite(Engine::Json& json);

template <class State>
Engine::Json Write(const State& state) {
  Engine::Json json = Engine::ToJson(state);
  MakeFinite(json);
  return json;
}

// Throws a DamagedSave if something in it is of a wrong kind or not allowed: going on with a default in its
// place would lose what the player has. What older and newer versions know more or less of is no error.
template <class State>
void Read(const Engine::Json& saved, State& state, std::string name) {
  try {
    Engine::ReadLasting(saved, state, std::move(name));
  } catch (const std::exception& error) {
    throw GameCore::Features::Save::DamagedSave(error.what());
  }
}

// For what a manager alone can tell, once it has read its state: Expect(isKnown, "tower: hero 999").
inline void Expect(bool isRight, const std::string& what) {
  if (!isRight) throw GameCore::Features::Save::DamagedSave(what + " can't be");
}

// What most saved numbers are allowed to be. Nobody plays that far, and whatever is counted up from there or
// multiplied stays in the range of its type.
inline constexpr Engine::Between kCount{0, 1e6};
inline constexpr Engine::Between kSeconds{-1e12, 1e12};

// A saved enumeration value is its number.
template <class Enum>
void DescribeNumber(Engine::Fields& field, std::string_view name, Enum& value) {
  auto number = static_cast<std::underlying_type_t<Enum>>(value);
  field(name, number);
  value = static_cast<Enum>(number);
}

}  // namespace Quenvale::Emberfield::Model::SaveHelper
