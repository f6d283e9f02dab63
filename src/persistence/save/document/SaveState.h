#pragma once

#include <cstdint>
#include <set>
#include <string>
#include <vector>

#include "persistence/save/ISaveable.h"
#include "scene/Ref.h"

namespace Quenvale::GameCore::Features::Save {

// The game's block of the save, and what the save manager knows besides. In the document all numbers are
// texts. Times are the game's lifetime in seconds.
struct SaveState {
  // Grows with each change after which older versions of the game would lose something of the save.
  static constexpr std::int32_t SaveVersion = 1;

  std::set<const void*> saveBlockers;
  std::vector<SaveData> loaded;
  std::vector<Engine::Ref<ISaveable>> saveables;
  bool initialized = false;
  std::int32_t loadedVersion = SaveVersion;
  std::int64_t firstLaunchTime = -1;  // Unix seconds
  std::int64_t prevSessionTime = -1;  // when the loaded document was written; -1: none was
  std::int64_t saveTime = -1;         // of the last save in this run
  float autoSaveTimer = 0;
  bool newDevice = false;
  bool firstTouched = false;
  std::string deviceId;

  void FromJson(const Engine::Json& gm);
  Engine::Json ToJson();

 private:
  void MakeDeviceIdKnown();
};

}  // namespace Quenvale::GameCore::Features::Save
