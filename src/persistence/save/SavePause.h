#pragma once

#include "persistence/save/ISaveProvider.h"

namespace Quenvale::GameCore::Features::Save {

// What happens while it lives is saved as a whole or not at all.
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
