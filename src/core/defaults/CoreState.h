#pragma once

#include <cstdint>
#include <string>

#include "data/Json.h"

namespace Quenvale::GameCore::Features::CoreDefaults {

struct CoreState {
  std::int64_t sessionCount = 1;
  std::string startVersion;   // of the application, when the player began
  std::int64_t saveTime = 0;  // of the last save, while a resume waits for the clock; not saved

  void FromJson(const Engine::Json& node);
  Engine::Json ToJson() const;
};

}  // namespace Quenvale::GameCore::Features::CoreDefaults
