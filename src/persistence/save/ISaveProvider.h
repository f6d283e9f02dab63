#pragma once

#include <cstdint>
#include <optional>
#include <vector>

#include "core/results/Callbacks.h"
#include "persistence/save/ISaveable.h"
#include "scene/Ref.h"

namespace Quenvale::GameCore::Features::Save {

enum class SavePriority : std::int32_t {
  Default = 0,
  Important = 1,  // reaches the cloud at once
};

// The game's access to the save: the game adds its objects once, reads their old records, and asks for saves.
class ISaveProvider {
 public:
  virtual ~ISaveProvider() = default;

  // Does nothing if the object was added before. The object must outlive all saves: once it is destroyed,
  // every save fails, since its record would be lost.
  template <class Saveable>
  void AddSaveable(Saveable& saveable) {
    AddSaveable(Engine::Ref<ISaveable>(saveable, saveable.lifetime.GetWatch()));
  }
  virtual void AddSaveable(Engine::Ref<ISaveable> saveable) = 0;
  // Both save an object twice if it is added twice. SetSaveables removes all earlier ones first.
  virtual void AddSaveables(const std::vector<Engine::Ref<ISaveable>>& saveables) = 0;
  virtual void SetSaveables(const std::vector<Engine::Ref<ISaveable>>& saveables) = 0;

  // The object's record in the loaded save; empty if there is none.
  virtual std::optional<SaveData> GetSaveDataByKey(const std::string& key) const = 0;
  virtual void Unload() = 0;  // forgets the loaded records

  virtual void Save(SavePriority priority) = 0;
  virtual void TryToSave() = 0;  // unless the last save is less than a minute old
  // Calls back once, after the next save on this device has succeeded. Doesn't start a save itself.
  virtual void WhenSaved(Block<> callback) = 0;

  // While there is a blocker, Save and TryToSave do nothing. Returns false if nothing has changed.
  virtual bool RegisterSaveBlocker(const void* blocker) = 0;
  virtual bool UnregisterSaveBlocker(const void* blocker) = 0;

  virtual std::int64_t FirstLaunchTime() const = 0;  // Unix seconds
  virtual bool IsFirstLaunch() const = 0;
  virtual bool LaunchedOnNewDevice() const = 0;
  // TimeModule::TotalTime at the last save before this run, and at the last save in it; -1 if there was none.
  virtual std::int64_t PrevSessionTime() const = 0;
  virtual std::int64_t SaveTime() const = 0;
  virtual float TimeBetweenSessions() const = 0;  // seconds since PrevSessionTime; 0 on a new device
  virtual float TimeFromLastSave() const = 0;

  // Whether the player's first touch was reported.
  virtual bool FirstTouched() const = 0;
  virtual void SetFirstTouched(bool firstTouched) = 0;
};

}  // namespace Quenvale::GameCore::Features::Save
