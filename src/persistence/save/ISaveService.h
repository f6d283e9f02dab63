#pragma once

#include <cstdint>
#include <string>

#include "core/results/Callbacks.h"
#include "persistence/save/SaveLocation.h"
#include "persistence/save/document/Save.h"

namespace Quenvale::GameCore {

namespace Features::Save {

struct SaveLoadOptions {
  std::string PlayerId;  // of the save on this device; empty if there is none to trust
};

}  // namespace Features::Save

// A place where saves are kept: this device, the cloud, a server. The game can bring further ones along.
class ISaveService {
 public:
  virtual ~ISaveService() = default;

  virtual bool Active() const = 0;
  // Its save counts even if the one on this device is fine.
  virtual bool PreferOverLocal() const = 0;
  virtual Features::Save::SaveLocationType LocationType() const = 0;
  virtual std::int32_t LoadPriority() const = 0;
  // Saves reach it only from time to time.
  virtual bool SaveOnTimerElapse() const = 0;
  virtual bool SkipSavingOnExit() const { return false; }

  // The save may be none, if there is none after loading. It lives as long as the call.
  virtual void Save(const Features::Save::Save* save, Block<> onSuccess, FailBlock onFail) = 0;
  virtual void Load(const Features::Save::SaveLoadOptions& loadOptions,
                    Block<Features::Save::Save> onSaveLoaded, FailBlock onFail) = 0;

  // Below 0 if it is asked before the other.
  std::int32_t CompareTo(const ISaveService* other) const {
    return other ? other->LoadPriority() - LoadPriority() : -1;
  }
};

namespace Features::Save {

// What a save service can be besides.

enum class SaveSelectionType : std::int32_t {
  None = 0,
  LocalIsNewer = 1,
  UserSelectedLocal = 2,
  UserSelectedService = 3,
};
constexpr bool IsUserSelection(SaveSelectionType type) {
  return type == SaveSelectionType::UserSelectedLocal || type == SaveSelectionType::UserSelectedService;
}

// Knows how to choose between its own save and the one on this device.
class ISupportsResolution {
 public:
  virtual ~ISupportsResolution() = default;
  virtual bool CanResolve() const = 0;
  virtual void Resolve(const Save* localSave, Block<SaveSelectionType> onSaveResolved) = 0;
};

// Its save replaces a damaged one only if the player wants that.
class ISupportsReset {
 public:
  virtual ~ISupportsReset() = default;
};

// Gets the save that was loaded, right after loading.
class IRequiresLoadedDataSaving {
 public:
  virtual ~IRequiresLoadedDataSaving() = default;
};

}  // namespace Features::Save
}  // namespace Quenvale::GameCore
