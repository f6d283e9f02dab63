#pragma once

#include <optional>

#include "persistence/save/SaveLocation.h"
#include "persistence/save/document/EncodedSave.h"
#include "persistence/save/document/Save.h"

namespace Quenvale::GameCore::Features::Save {

// Options for one save, such as feature.Save(SaveOptions().WithOnExit()).
struct SaveOptions {
  std::optional<Save> SaveOverride;                // instead of the current state
  std::optional<EncodedSave> EncodedSaveOverride;  // written to this device instead of the current state
  SaveLocationFilters LocationFilters = SaveLocationFilters::All;
  bool IgnoreSaveTimer = false;  // saves to the cloud even if the last save there is recent
  bool ClearLocalSave = false;   // deletes the files on this device instead
  bool OnExit = false;           // the program is paused, restarted or ends: no time for servers

  SaveOptions& WithSaveOverride(Save save) { return SaveOverride = std::move(save), *this; }
  SaveOptions& WithEncodedSaveOverride(EncodedSave save) {
    return EncodedSaveOverride = std::move(save), *this;
  }
  SaveOptions& WithLocationFilters(SaveLocationFilters filters) { return LocationFilters = filters, *this; }
  SaveOptions& DoIgnoreSaveTimer() { return IgnoreSaveTimer = true, *this; }
  SaveOptions& DoClearLocalSave() { return ClearLocalSave = true, *this; }
  SaveOptions& WithOnExit() { return OnExit = true, *this; }

  bool SkipLocalSave() const { return !HasLocationFlag(LocationFilters, SaveLocationType::Local); }
  bool SkipCloudSave() const { return !HasLocationFlag(LocationFilters, SaveLocationType::Cloud); }
  // Whether the next start has to load this save, so that the state of this run must not replace it.
  bool IsLastOfRun() const {
    return SkipLocalSave() || SkipCloudSave() || SaveOverride || EncodedSaveOverride;
  }
};

}  // namespace Quenvale::GameCore::Features::Save
