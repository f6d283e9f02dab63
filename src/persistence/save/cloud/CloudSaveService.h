#pragma once

#include "events/Lifetime.h"
#include "persistence/save/cloud/CloudSaveProvider.h"
#include "persistence/save/codecs/ISaveCodec.h"

namespace Quenvale::GameCore::Features::Save {

// Keeps the save in the cloud, through a provider.
class CloudSaveService final : public ISaveService, public ISupportsResolution, public ISupportsReset {
 public:
  CloudSaveService(const ISaveCodec& codec, std::unique_ptr<CloudSaveProvider> provider)
      : codec(codec), provider(std::move(provider)) {}

  Engine::Lifetime lifetime;

  CloudSaveProvider& Provider() const { return *provider; }

  bool Active() const override { return provider->Active(); }
  bool PreferOverLocal() const override { return false; }
  SaveLocationType LocationType() const override { return SaveLocationType::Cloud; }
  std::int32_t LoadPriority() const override { return 2; }
  bool SaveOnTimerElapse() const override { return provider->RequiresTimerCheck(); }

  void Save(const Features::Save::Save* save, Block<> onSuccess, FailBlock onFail) override;
  void Load(const SaveLoadOptions& loadOptions, Block<Features::Save::Save> onSaveLoaded,
            FailBlock onFail) override;

  bool CanResolve() const override;
  void Resolve(const Features::Save::Save* localSave, Block<SaveSelectionType> onSaveResolved) override;

  // The cloud account with which this device last tried to save.
  std::string GetSavedPlayerId() const;
  void SavePlayerId(const std::string& id);

 private:
  const ISaveCodec& codec;
  const std::unique_ptr<CloudSaveProvider> provider;
};

}  // namespace Quenvale::GameCore::Features::Save
