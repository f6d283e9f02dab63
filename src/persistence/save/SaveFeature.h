#pragma once

#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "core/features/Feature.h"
#include "core/features/ICoreSaveable.h"
#include "core/host/AppEvents.h"
#include "core/host/HostedFeatures.h"
#include "persistence/save/SaveFeatureConfig.h"
#include "persistence/save/SaveLoader.h"
#include "persistence/save/SaveManager.h"
#include "persistence/save/SaveOptions.h"
#include "persistence/save/cloud/CloudSaveService.h"
#include "persistence/save/codecs/SaveCodecFactory.h"
#include "persistence/save/local/LocalSaveService.h"

namespace Quenvale::GameCore::Features::Analytics {
class AnalyticsFeature;
}
namespace Quenvale::GameCore::Features::Chronometer {
class ChronometerFeature;
}
namespace Quenvale::GameCore::Features::CoreDefaults {
class CoreDefaultsFeature;
}

namespace Quenvale::GameCore::Features::Save {

enum class SaveConnectionStatus : std::int32_t {
  NotConnected = 1,
  InvalidAccount = 2,
  Connected = 3,
  Unknown = 4,
};

// Loads the save at the start and hands every feature its record; later gathers the records again and saves
// them in all places that there are. The game itself talks to the SaveManager.
class SaveFeature final : public Feature, public IAppResumeListener, public IHostSave {
 public:
  SaveFeature(const SaveFeatureConfig& config, IAppEvents& appEvents,
              std::unique_ptr<CloudSaveProvider> cloud = CloudSaveProviderFactory::Create());
  ~SaveFeature() override;

  std::vector<FeatureDependencyType> DependencyMask() const override;
  std::string LogTag() const override { return "SaveFeature"; }

  Engine::Event<> OnConnectionStatusChanged;
  Engine::Event<std::int64_t, const std::string&> SaveFailed;  // code and message
  Engine::Event<> SaveLoadStarted;
  Engine::Event<> SaveLoadFinished;

  // Loading. The save on this device is read first. Then services with a higher load priority are asked
  // first; they also get each save first.
  void AddSaveService(ISaveService& service);
  Features::Save::SaveStatus SaveStatus() const { return saveStatus; }
  // Null before the save is loaded.
  ISaveProvider* SaveManager() const { return saveManager.get(); }
  // The game's own part of the loaded save; missing if there is none, or after a call with `clearSave`.
  Engine::Json GetSave(bool clearSave);
  // Call it when the game can't use the loaded save. Loads another one; if there is none, the game starts
  // from the beginning. There is a new SaveManager afterwards. Features only read their records again if they
  // override FollowsGame.
  Engine::Task<> LoadAnotherSave(std::string problem);

  // Saving. SaveFailed reports errors on this device, some of them after Save has returned.
  void Save() { Save(SaveOptions()); }
  void Save(const SaveOptions& options);
  void WhenSaved(Block<> callback) { waitingForSave.push_back(std::move(callback)); }
  Features::Save::Save GenerateSave();
  // False until the game has added its objects: without them, a save would lose all progress.
  bool CanSave() const { return saveManager && saveManager->IsInitialized(); }
  const Features::Save::SaveCodecFactory& SaveCodecFactory() const { return codecFactory; }
  const SaveValidator& Validator() const { return saveValidator; }
  void BreakBackupSave(std::string_view rewriteData);

  // The cloud.
  SaveConnectionStatus ConnectionStatus() const { return connectionStatus; }
  void SetConnectionStatus(SaveConnectionStatus status);
  bool CloudConnected() const { return cloudSaveService.Provider().Connected(); }
  void RestoreCloudConnection(Block<> onSuccess, FailBlock onFail);
  void DeleteCloudSave(Block<> onSuccess) { cloudSaveService.Provider().DeleteSave(std::move(onSuccess)); }

  void PostInit() override;
  void Tick(float dt) override;
  void SaveOnExit() override;
  bool IsFirstLaunch() const override { return saveManager->IsFirstLaunch(); }
  bool FirstTouched() const override { return saveManager->FirstTouched(); }
  void SetFirstTouched(bool firstTouched) override { saveManager->SetFirstTouched(firstTouched); }

  std::int32_t Priority() const override { return AppEventPriority::Save; }
  void OnAppResumed() override;

 protected:
  Engine::Task<> InitProcess(FeaturesInitOptions initOptions, IFeatureStorage& featureStorage) override;

 private:
  // These tasks wait for the cloud or the player. If the feature is destroyed, they don't go on.
  Engine::Task<> ConnectToCloud();
  Engine::Task<bool> InitializeCloud();
  Engine::Task<> AcceptNewAccount();
  Engine::Task<> LoadSave();

  bool CheckPlayerIdentifier();
  std::optional<Features::Save::Save> LoadLocalSave();
  void ReadSave(const Features::Save::Save& save);
  void ReadRecord(ICoreSaveable& saveable, const Features::Save::Save* save);
  void ReadRecords(const Features::Save::Save* save);
  void ShareLoadedSave(const Features::Save::Save* save);
  void BeginAnew();
  void SaveTo(ISaveService& service, const Features::Save::Save& save, const SaveOptions& options);
  void TellPlayerOfFailure();

  const SaveFeatureConfig& config;
  IAppEvents& appEvents;
  const Features::Save::SaveCodecFactory codecFactory;
  const SaveValidator saveValidator;
  const std::unique_ptr<ISaveCodec> codec;
  LocalSaveService localSaveService;
  CloudSaveService cloudSaveService;
  SaveLoader loader;

  std::vector<ISaveService*> saveServices;
  std::vector<std::shared_ptr<ISaveService>> gameServices;  // keeps the game's own services alive
  std::vector<ICoreSaveable*> saveables;
  CoreDefaults::CoreDefaultsFeature* core = nullptr;
  Chronometer::ChronometerFeature* chronometer = nullptr;
  Alerts::AlertsFeature* alerts = nullptr;
  Analytics::AnalyticsFeature* analytics = nullptr;

  SaveConnectionStatus connectionStatus = SaveConnectionStatus::Unknown;
  Features::Save::SaveStatus saveStatus = Features::Save::SaveStatus::NotFound;
  SaveSelectionType currentSaveSelectionType = SaveSelectionType::None;
  ISaveService* loadedFrom = nullptr;  // null: from this device
  bool recordsRead = false;            // by the features
  Engine::Json gameSave;
  std::unique_ptr<Features::Save::SaveManager> saveManager;
  float cloudSaveTimer = 0;                // seconds until the cloud may be written again
  bool blockSaveInCurrentSession = false;  // the last save is for the next start and must stay
  std::vector<Block<>> waitingForSave;     // called after the next save on this device
  bool playerKnowsOfFailure = false;       // since the last save that succeeded
};

struct SaveFeatureExtensions {
  static SaveFeature* Save(const IFeatureStorage& storage) { return storage.FindFeature<SaveFeature>(); }
};

}  // namespace Quenvale::GameCore::Features::Save
