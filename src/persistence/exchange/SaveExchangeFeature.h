#pragma once

#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "core/features/Feature.h"
#include "persistence/exchange/SaveExchangeFeatureConfig.h"
#include "persistence/exchange/ServerConnection.h"
#include "persistence/save/ISaveService.h"
#include "persistence/save/codecs/ISaveCodec.h"
#include "persistence/save/document/SaveValidator.h"

namespace Quenvale::GameCore::Features::Save {
class SaveFeature;
}

namespace Quenvale::GameCore::Features::SaveExchange {

// Carries saves from one machine to another, over a server where they have names. Who makes the game sends
// and fetches them on the debug page; and the server can ask for the save of a player who has a problem.
class SaveExchangeFeature final : public Feature,
                                  public ISaveService,
                                  public Save::IRequiresLoadedDataSaving {
 public:
  explicit SaveExchangeFeature(const SaveExchangeFeatureConfig& config)
      : Feature(FeatureDependencyType::SaveExchange, "Save Exchange Feature"), config(config) {}

  std::vector<FeatureDependencyType> DependencyMask() const override;

  // Without a name, under that of the player; he has one as soon as the servers know him.
  void ExportCurrentSave(const std::string& saveName, Block<> onSuccess, FailBlock onFail);
  // The save takes the place of the player's, and the program ends, to start with it. What is no save changes
  // nothing.
  void ImportSave(const std::string& saveName, FailBlock onFail);
  void CheckFixCodes(const std::string& playerId, Block<FixCodeCollection> onSuccess, FailBlock onFail) const;

  bool Active() const override { return true; }
  bool PreferOverLocal() const override { return true; }
  Save::SaveLocationType LocationType() const override { return Save::SaveLocationType::Exchange; }
  std::int32_t LoadPriority() const override { return 3; }
  bool SaveOnTimerElapse() const override { return false; }
  bool SkipSavingOnExit() const override { return true; }
  void Save(const Save::Save* save, Block<> onSuccess, FailBlock onFail) override;
  void Load(const Save::SaveLoadOptions& loadOptions, Block<Save::Save> onSaveLoaded,
            FailBlock onFail) override;

 protected:
  Engine::Task<> InitProcess(FeaturesInitOptions initOptions, IFeatureStorage& featureStorage) override;

 private:
  Engine::Task<> SaveIfWanted(Save::Save save, std::string playerId);
  Engine::Task<> ExportNamedSave(Save::EncodedSave save, std::string saveName);
  Engine::Task<> Export(std::string saveName);
  Engine::Task<> Import(std::string saveName);
  Engine::Task<Save::EncodedSave> Download(std::string saveName);
  Engine::Task<> Write(Save::EncodedSave save);

  std::string BuildSaveName(const std::string& playerId) const;
  std::string NameOrDefault(const std::string& saveName) const;  // throws if there is none
  void Log(const std::string& message) const;

  const SaveExchangeFeatureConfig& config;
  SaveExchangeParams parameters;
  std::optional<ServerConnection> connection;
  Features::Save::SaveFeature* saveFeature = nullptr;
  std::unique_ptr<Features::Save::ISaveCodec> saveCodec;
  std::optional<std::int64_t> recentExportCheckTime;  // in the game's lifetime; none before the first answer
};

struct SaveExchangeFeatureExtensions {
  static SaveExchangeFeature* SaveExchange(const IFeatureStorage& storage) {
    return storage.FindFeature<SaveExchangeFeature>();
  }
};

}  // namespace Quenvale::GameCore::Features::SaveExchange
