#pragma once

#include <string>

#include "data/Fields.h"

namespace Quenvale::GameCore::Features::Save {

// The record of one game object.
struct SaveData {
  std::string key;
  Engine::Json data;

  void Describe(Engine::Fields& field) { ENGINE_FIELDS(field, key, data); }
};

}  // namespace Quenvale::GameCore::Features::Save
