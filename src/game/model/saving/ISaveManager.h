#pragma once

#include <cstdint>
#include <string>

#include "data/Json.h"

namespace Quenvale::Emberfield::Model {

// Has a place of its own in the save, without being a manager: the tutorial.
class ISaveObserver {
 public:
  virtual ~ISaveObserver() = default;
  virtual std::string Key() const = 0;
  virtual void ReadSave(const Engine::Json& data) = 0;  // missing if nothing was saved
  virtual Engine::Json CreateSave() = 0;
};

// What the model knows of the save beside the managers' states.
class ISaveManager {
 public:
  virtual ~ISaveManager() = default;

  // The observer reads what was saved under its key at once, and takes the place of an earlier one. It is
  // asked at every save until it is removed.
  virtual void AddObserver(ISaveObserver& observer) = 0;
  virtual void RemoveObserver(ISaveObserver& observer) = 0;

  // Throws if what was saved is of another kind than the default value.
  virtual Engine::Json GetSaveData(const std::string& key, const Engine::Json& defaultValue) const = 0;
  virtual void Save() = 0;  // unless the last save was a moment ago

  virtual std::int64_t FirstStartTime() const = 0;  // Unix seconds
  virtual bool IsFirstLaunch() const = 0;
  virtual float OfflineTick() const = 0;  // seconds since the last save
  virtual float TimeBetweenSessions() const = 0;
};

}  // namespace Quenvale::Emberfield::Model
