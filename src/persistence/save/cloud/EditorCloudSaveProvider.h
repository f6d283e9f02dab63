#pragma once

#include "persistence/save/cloud/CloudSaveProvider.h"

namespace Quenvale::GameCore::Features::Save {

// Takes the place of a cloud on platforms without one. It is never active and keeps nothing.
class EditorCloudSaveProvider final : public CloudSaveProvider {
 public:
  std::string PlayerId() const override { return ""; }
  bool RequiresPlayerIdCheck() const override { return false; }
  bool RequiresTimerCheck() const override { return false; }
  bool Active() const override { return false; }
  bool Connected() const override { return false; }

  void Initialize(Block<> onSuccess, FailBlock onFail) override;
  void CheckConnection(Block<> onComplete) override;
  void Save(EncodedSave encodedSave, std::optional<SaveMetaInfo> metaInfo, Block<> onSuccess,
            FailBlock onFail) override;
  void Load(const SaveLoadOptions& loadOptions, Block<EncodedSave> onSaveLoaded, FailBlock onFail) override;
  void GetLastSaveTime(Block<std::int64_t> onComplete) override;
  void RestoreConnection(Block<bool> onComplete) override;
  void DeleteSave(Block<> onSuccess) override;
};

}  // namespace Quenvale::GameCore::Features::Save
