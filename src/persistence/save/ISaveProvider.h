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

// Saving, as the game sees it: it hands in its objects once, finds its old records, and asks for saves.
class ISaveProvider {
 public:
  virtual ~ISaveProvider() = default;

  // An object that is there already changes nothing. Each stays alive as long as there are saves: without one
  // of them nothing is saved any more, since its record would be lost.
  template <class Saveable>
  void AddSaveable(Saveable& saveable) {
    AddSaveable(Engine::Ref<ISaveable>(saveable, saveable.lifetime.GetWatch()));
  }
  virtual void AddSaveable(Engine::Ref<ISaveable> saveable) = 0;
  // These take every element, also twice. Set forgets all others.
  virtual void AddSaveables(const std::vector<Engine::Ref<ISaveable>>& saveables) = 0;
  virtual void SetSaveables(const std::vector<Engine::Ref<ISaveable>>& saveables) = 0;

  // What an object last saved; none if there is nothing.
  virtual std::optional<SaveData> GetSaveDataByKey(const std::string& key) const = 0;
  virtual void Unload() = 0;  // forgets all that was loaded

  virtual void Save(SavePriority priority) = 0;
  virtual void TryToSave() = 0;  // unless the last save is less than a minute old
  // Calls back, once, when the present state lies on this device, with whatever save brings it there. It asks
  // for none.
  virtual void WhenSaved(Block<> callback) = 0;

  // Nothing is saved while there is a blocker. Both say whether it changed anything.
  virtual bool RegisterSaveBlocker(const void* blocker) = 0;
  virtual bool UnregisterSaveBlocker(const void* blocker) = 0;

  virtual std::int64_t FirstLaunchTime() const = 0;  // Unix seconds
  virtual bool IsFirstLaunch() const = 0;
  virtual bool LaunchedOnNewDevice() const = 0;
  // The game's lifetime in seconds at the last save before this run, and at the last one in it; -1: none.
  virtual std::int64_t PrevSessionTime() const = 0;
  virtual std::int64_t SaveTime() const = 0;
  virtual float TimeBetweenSessions() const = 0;  // seconds that the game was closed; 0 on a new device
  virtual float TimeFromLastSave() const = 0;

  // Whether the player has ever touched the screen.
  virtual bool FirstTouched() const = 0;
  virtual void SetFirstTouched(bool firstTouched) = 0;
};

}  // namespace Quenvale::GameCore::Features::Save
