#pragma once

#include <cstdint>
#include <memory>
#include <optional>
#include <string>

#include "core/results/Callbacks.h"
#include "persistence/save/ISaveService.h"
#include "persistence/save/document/EncodedSave.h"

namespace Quenvale::GameCore::Features::Save {

// A platform's storage in the cloud.
class CloudSaveProvider {
 public:
  virtual ~CloudSaveProvider() = default;

  virtual std::string PlayerId() const = 0;  // of the account in the cloud; empty if there is none
  virtual bool RequiresPlayerIdCheck() const = 0;
  virtual bool RequiresTimerCheck() const = 0;
  virtual bool Active() const = 0;
  virtual bool Connected() const = 0;
  virtual std::string SaveName() const { return "saveName"; }

  virtual void Initialize(Block<> onSuccess, FailBlock onFail) = 0;
  virtual void CheckConnection(Block<> onComplete) = 0;
  virtual void Save(EncodedSave encodedSave, std::optional<SaveMetaInfo> metaInfo, Block<> onSuccess,
                    FailBlock onFail) = 0;
  virtual void Load(const SaveLoadOptions& loadOptions, Block<EncodedSave> onSaveLoaded,
                    FailBlock onFail) = 0;
  // Gives the TimeModule::TotalTime of the last save; -1 if there is none.
  virtual void GetLastSaveTime(Block<std::int64_t> onComplete) = 0;
  virtual void RestoreConnection(Block<bool> onComplete) = 0;
  virtual void DeleteSave(Block<> onSuccess) = 0;
};

namespace CloudSaveProviderFactory {

std::unique_ptr<CloudSaveProvider> Create();

}  // namespace CloudSaveProviderFactory
}  // namespace Quenvale::GameCore::Features::Save
