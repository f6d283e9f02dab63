#pragma once

#include "persistence/save/ISaveService.h"
#include "persistence/save/codecs/ISaveCodec.h"
#include "persistence/save/document/SaveValidator.h"
#include "persistence/save/local/LocalSaveStorage.h"

namespace Quenvale::GameCore::Features::Save {

// A save service that also takes saves that are encoded already.
class ICanSaveEncodedData {
 public:
  virtual ~ICanSaveEncodedData() = default;
  virtual void Save(EncodedSave encodedSave, Block<> onSuccess, FailBlock onFail) = 0;
};

// The save on this device.
class LocalSaveService final : public ISaveService, public IEncodedSaveValidator, public ICanSaveEncodedData {
 public:
  using StorageFactory = std::unique_ptr<LocalSaveStorage>(const IEncodedSaveValidator& validator);

  LocalSaveService(const ISaveCodec& codec, const SaveValidator& validator,
                   StorageFactory& createStorage = LocalSaveStorage::Create)
      : codec(codec), validator(validator), storage(createStorage(*this)) {}

  bool Active() const override { return true; }
  bool PreferOverLocal() const override { return false; }
  SaveLocationType LocationType() const override { return SaveLocationType::Local; }
  std::int32_t LoadPriority() const override { return 1; }
  bool SaveOnTimerElapse() const override { return false; }

  void Save(const Features::Save::Save* save, Block<> onSuccess, FailBlock onFail) override;
  void Save(EncodedSave encodedSave, Block<> onSuccess, FailBlock onFail) override;
  // Answers before it returns, or throws as LocalSaveStorage::Load does.
  void Load(const SaveLoadOptions& loadOptions, Block<Features::Save::Save> onSaveLoaded,
            FailBlock onFail) override;

  bool Validate(const EncodedSave& encodedSave) const override;

  LocalSaveStorage& Storage() { return *storage; }

 private:
  const ISaveCodec& codec;
  const SaveValidator& validator;
  const std::unique_ptr<LocalSaveStorage> storage;
};

}  // namespace Quenvale::GameCore::Features::Save
