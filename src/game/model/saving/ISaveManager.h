#pragma once

#include <cstdint>
#include <string>

#include "data/Json.h"

namespace Quenvale::Emberfield::Model {

// Has its own place in the save without being a manager, such as the tutorial.
class ISaveObserver {
 public:
  virtual ~ISaveObserver() = default;
  virtual std::string Key() const = 0;
  virtual void ReadSave(const Engine::Json& data) = 0;  // missing if nothing was saved
  virtual Engine::Json CreateSave() = 0;
};

// The model's access to the save, apart from the managers' states.
class ISaveManager {
 public:
  virtual ~ISaveManager() = default;

  // The observer reads its saved data at once, and replaces an earlier one with the same key. Each save asks
  // it for new data until it is removed.
  virtual void AddObserver(ISaveObserver& observer) = 0;
  virtual void RemoveObserver(ISaveObserver& observer) = 0;

  // Throws if what was saved is of another kind than the default value.
  virtual Engine::Json GetSaveData(const std::string& key, const Engine::Json& defaultValue) const = 0;
  virtual void Save() = 0;  // unless the last save is less than a minute old

  virtual std::int64_t FirstStartTime() const = 0;  // Unix seconds
  virtual bool IsFirstLaunch() const = 0;
  virtual float OfflineTick() const = 0;  // seconds since the last save of this session
  virtual float TimeBetweenSessions() const = 0;
};

}  // namespace Quenvale::Emberfield::Model
