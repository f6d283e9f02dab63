#pragma once

#include <cstdint>
#include <string>

#include "data/Fields.h"

namespace Quenvale::GameCore::Features::Save {

// When a save was written, and for which player.
struct SaveMetaInfo {
  std::int64_t SaveTime = 0;  // a TimeModule::TotalTime
  float CloudSaveTimer = 0;   // seconds until the cloud may be written again
  std::string PlayerId;

  void Describe(Engine::Fields& field) {
    field("save_time", SaveTime);
    field("cloud_save_timer", CloudSaveTimer);
    if (field.IsReading() || !PlayerId.empty()) field("player_id", PlayerId);
  }
};

}  // namespace Quenvale::GameCore::Features::Save
