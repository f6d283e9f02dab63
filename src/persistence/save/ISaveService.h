#pragma once

#include <cstdint>
#include <string>

#include "core/results/Callbacks.h"
#include "persistence/save/SaveLocation.h"
#include "persistence/save/document/Save.h"

namespace Quenvale::GameCore {

namespace Features::Save {

struct SaveLoadOptions {
  std::string PlayerId;  // from the save on this device; empty if that can't be used
};

}  // namespace Features::Save

// A place where saves are kept: this device, the cloud, a server. The game can bring further ones along.
class ISaveService {
 public:
  virtual ~ISaveService() = default;

  virtual bool Active() const = 0;
  // Whether the service's save is used even if the one on this device is fine.
  virtual bool PreferOverLocal() const = 0;
  virtual Features::Save::SaveLocationType LocationType() const = 0;
  virtual std::int32_t LoadPriority() const = 0;
  // Whether the service gets a save only from time to time.
  virtual bool SaveOnTimerElapse() const = 0;
  virtual bool SkipSavingOnExit() const { return false; }

  // `save` is only valid during the call. An IRequiresLoadedDataSaving gets null if no save was loaded.
  virtual void Save(const Features::Save::Save* save, Block<> onSuccess, FailBlock onFail) = 0;
  virtual void Load(const Features::Save::SaveLoadOptions& loadOptions,
                    Block<Features::Save::Save> onSaveLoaded, FailBlock onFail) = 0;

  // Below 0 if this service has the higher load priority.
  std::int32_t CompareTo(const ISaveService* other) const {
    return other ? other->LoadPriority() - LoadPriority() : -1;
  }
};

namespace Features::Save {

// Further interfaces of save services.

enum class SaveSelectionType : std::int32_t {
  None = 0,
  LocalIsNewer = 1,
  UserSelectedLocal = 2,
  UserSelectedService = 3,
};
constexpr bool IsUserSelection(SaveSelectionType type) {
  return type == SaveSelectionType::UserSelectedLocal || type == SaveSelectionType::UserSelectedService;
}

// A service that can choose between its own save and the one on this device.
class ISupportsResolution {
 public:
  virtual ~ISupportsResolution() = default;
  virtual bool CanResolve() const = 0;
  virtual void Resolve(const Save* localSave, Block<SaveSelectionType> onSaveResolved) = 0;
};

// A service whose save replaces a damaged or missing one only if the player agrees.
class ISupportsReset {
 public:
  virtual ~ISupportsReset() = default;
};

// A service whose Save is also called right after loading.
class IRequiresLoadedDataSaving {
 public:
  virtual ~IRequiresLoadedDataSaving() = default;
};

}  // namespace Features::Save
}  // namespace Quenvale::GameCore
