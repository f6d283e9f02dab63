#pragma once

#include <cstdint>
#include <string>

#include "data/Json.h"

namespace Quenvale::GameCore::Features::CoreDefaults {

struct CoreState {
  std::int64_t sessionCount = 1;
  std::string startVersion;   // version of the application that first read this player's save
  std::int64_t saveTime = 0;  // time of the last save; only for CoreDefaultsFeature::OnAppResumed

  void FromJson(const Engine::Json& node);
  Engine::Json ToJson() const;
};

}  // namespace Quenvale::GameCore::Features::CoreDefaults
