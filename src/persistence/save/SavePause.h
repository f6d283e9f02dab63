#pragma once

#include "persistence/save/ISaveProvider.h"

namespace Quenvale::GameCore::Features::Save {

// Blocks the game's saves while it exists, so that changes made in that time are saved together.
class SavePause {
 public:
  explicit SavePause(ISaveProvider& saves) : saves(saves) { saves.RegisterSaveBlocker(this); }
  ~SavePause() { saves.UnregisterSaveBlocker(this); }
  SavePause(const SavePause&) = delete;
  SavePause& operator=(const SavePause&) = delete;

 private:
  ISaveProvider& saves;
};

}  // namespace Quenvale::GameCore::Features::Save
