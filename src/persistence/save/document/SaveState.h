#pragma once

#include <cstdint>
#include <set>
#include <string>
#include <vector>

#include "persistence/save/ISaveable.h"
#include "scene/Ref.h"

namespace Quenvale::GameCore::Features::Save {

// The SaveManager's state. ToJson makes the game's own block of the save from it, and writes its numbers as
// texts. Times of saves are from TimeModule::TotalTime.
struct SaveState {
  // Increase it with each change that would make older versions of the game lose a part of the save.
  static constexpr std::int32_t SaveVersion = 1;

  std::set<const void*> saveBlockers;
  std::vector<SaveData> loaded;
  std::vector<Engine::Ref<ISaveable>> saveables;
  bool initialized = false;
  std::int32_t loadedVersion = SaveVersion;
  std::int64_t firstLaunchTime = -1;  // Unix seconds
  std::int64_t prevSessionTime = -1;  // when the loaded save was written; -1: there was none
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
