#pragma once

#include "persistence/save/document/SaveData.h"

namespace Quenvale::GameCore::Features::Save {

// An object of the game that keeps a record in the save. Add it with ISaveProvider::AddSaveable.
class ISaveable {
 public:
  virtual ~ISaveable() = default;
  virtual SaveData ToSaveData() = 0;
};

}  // namespace Quenvale::GameCore::Features::Save
