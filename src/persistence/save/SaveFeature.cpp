/*
 * Loads the save at the start of the game and writes it while the game runs. InitProcess collects
 * services and features, settles the cloud connection and ends in LoadSave, which gives the
 * features their records, keeps the game's part in gameSave and creates saveManager. In the other
 * direction, Save lets GenerateSave gather the records into one document, and SaveTo decides for
 * each active service whether it gets it. loadedFrom is null unless a service other than this
 * device supplied the save, and it decides what happens to the local files later. PostInit, Tick
 * and GenerateSave need saveManager, so they have to wait for LoadSave.
 */
#include "persistence/save/SaveFeature.h"

#include <fmt/format.h>

#include <algorithm>
#include <stdexcept>
#include <utility>

#include "application/Application.h"
#include "application/Log.h"
#include "core/clock/ChronometerFeature.h"
#include "core/defaults/CoreDefaultsFeature.h"
#include "core/features/FeatureBuilder.h"
#include "core/host/QVGC.h"
#include "core/results/Answer.h"
#include "core/results/Logger.h"
#include "data/Preferences.h"
#include "events/Bound.h"
#include "persistence/analytics/AnalyticsFeature.h"
#include "persistence/save/alerts/AlertExtensions.h"
#include "ui/alerts/AlertsFeature.h"
#include "ui/notifications/NotificationsFeature.h"

namespace Quenvale::GameCore::Features::Save {
namespace {

constexpr std::string_view kGameKey = "gm";
constexpr std::string_view kFeaturesKey = "ftrs";
constexpr std::string_view kCloudSaveServiceStatusKey = "sch";  // a preference
constexpr std::string_view kCloudSaveTimerKey = "cst";          // only in older saves

const FeatureBuilder saveBuilder(FeatureDependencyType::Save, [](const GCConfig& config, IAppEvents& events) {
  const auto* record = config.Find<SaveFeatureConfig>("save");
  if (!record) throw std::runtime_error("features/save.json is missing: without it nothing can be saved");
  return std::make_unique<SaveFeature>(*record, events);
});

}  // namespace

SaveFeature::SaveFeature(const SaveFeatureConfig& config, IAppEvents& appEvents,
                         std::unique_ptr<CloudSaveProvider> cloud)
    : Feature(FeatureDependencyType::Save, "Save Feature"),
      config(config),
      appEvents(appEvents),
      codecFactory(config),
      saveValidator({std::string(kGameKey)}),
      codec(codecFactory.Create()),
      localSaveService(*codec, saveValidator),
      cloudSaveService(*codec, std::move(cloud)),
      loader(saveValidator) {
  SaveFailed.Add(*this, [this](std::int64_t, const std::string&) { TellPlayerOfFailure(); });
}

SaveFeature::~SaveFeature() {
  appEvents.RemoveAppResumeListener(*this);
}

std::vector<FeatureDependencyType> SaveFeature::DependencyMask() const {
  using enum FeatureDependencyType;
  return {
      Ads,          Alerts,    Analytics,    AppTracking,        QVGames, Chronometer, Clans,
      CoreDefaults, DebugMode, Localization, LocalNotifications, Offers,  Rate,        RemoteNotifications,
      Settings,     VORN,      Vibration,    BattlePass,         Roulette};
}

// If the start fails, this is called again, so every step has to work a second time.
Engine::Task<> SaveFeature::InitProcess(FeaturesInitOptions initOptions, IFeatureStorage& featureStorage) {
  core = &featureStorage.GetFeature<CoreDefaults::CoreDefaultsFeature>();
  chronometer = &featureStorage.GetFeature<Chronometer::ChronometerFeature>();
  alerts = Alerts::AlertsFeatureExtensions::Alerts(featureStorage);
  analytics = featureStorage.FindFeature<Analytics::AnalyticsFeature>();

  AddSaveService(localSaveService);
  AddSaveService(cloudSaveService);
  for (const auto& service : initOptions.SaveServices) {
    AddSaveService(*service);
    gameServices.push_back(service);
  }

  saveables.clear();
  for (const auto& feature : featureStorage.AllFeatures()) {
    if (auto* saveable = dynamic_cast<ICoreSaveable*>(feature.get())) saveables.push_back(saveable);
  }
  // Comes before LoadSave because AcceptNewAccount may clear the saves on this device, which
  // LoadSave reads first.
  co_await ConnectToCloud();
  appEvents.AddAppResumeListener(*this);
  co_await LoadSave();
}

void SaveFeature::AddSaveService(ISaveService& service) {
  // A repeated start offers the same services again. A second entry would make Save write to one
  // of them twice.
  if (std::ranges::count(saveServices, &service) > 0) return;
  saveServices.push_back(&service);
  // CompareTo is negative if `a` has the higher LoadPriority, so the list runs from high to low:
  // 10 comes before 5, since 5 - 10 = -5. The stable sort keeps services of equal priority in the
  // order in which they were added.
  std::ranges::stable_sort(saveServices, [](const auto* a, const auto* b) { return a->CompareTo(b) < 0; });
}

Engine::Task<> SaveFeature::ConnectToCloud() {
  const auto last = Engine::The<Engine::Preferences>().GetInt(
      kCloudSaveServiceStatusKey, static_cast<std::int32_t>(SaveConnectionStatus::Unknown));
  // Unknown, the value when nothing is stored yet, counts as connected. So
  // doNotReconnectToTheSaveCloud has an effect only if the last stored status was NotConnected.
  const bool wasConnected = last != static_cast<std::int32_t>(SaveConnectionStatus::NotConnected);
  if (!wasConnected && config.doNotReconnectToTheSaveCloud) {
    SetConnectionStatus(SaveConnectionStatus::NotConnected);
    co_return;
  }
  // Goes round again once the player has accepted the present account: the saved id is empty by
  // then, so the next check finds no conflict. If the cloud can't be initialized, the loop ends
  // and the game starts without it.
  while (co_await InitializeCloud()) {
    if (CheckPlayerIdentifier()) co_return;
    co_await AcceptNewAccount();
  }
  SetConnectionStatus(SaveConnectionStatus::NotConnected);
}

Engine::Task<bool> SaveFeature::InitializeCloud() {
  bool isReady = true;
  try {
    co_await Answer(*this, [this](Block<> onSuccess, FailBlock onFail) {
      cloudSaveService.Provider().Initialize(std::move(onSuccess), std::move(onFail));
    });
  } catch (const Failure&) {
    isReady = false;
  }
  Logger::Log(LogTag(), isReady ? "SaveCloudHelper Init success" : "SaveCloudHelper Init failed");
  co_return isReady;
}

// False if the save on this device belongs to another account than the one that is signed in.
bool SaveFeature::CheckPlayerIdentifier() {
  using enum SaveConnectionStatus;
  const CloudSaveProvider& cloud = cloudSaveService.Provider();
  if (!cloud.RequiresPlayerIdCheck()) {
    SetConnectionStatus(cloud.Connected() ? Connected : NotConnected);
    return true;
  }
  const std::string savedId = cloudSaveService.GetSavedPlayerId();
  const std::string id = cloud.PlayerId();
  // Accounts conflict only if both ids are known. Saved "A" and present "B" give InvalidAccount
  // and false; saved "A" and no present id give NotConnected, yet still true, so the local save is
  // kept.
  const bool isOther = !savedId.empty() && !id.empty() && savedId != id;
  SetConnectionStatus(isOther ? InvalidAccount : id.empty() ? NotConnected : Connected);
  return !isOther;
}

// Asks the player to start over with the present account. If he refuses, the game quits.
Engine::Task<> SaveFeature::AcceptNewAccount() {
  // Only accepting resumes this coroutine. Refusing quits the game and leaves the saves as they
  // are.
  co_await Answer(*this, [this](Block<> onAccept) {
    AlertExtensions::AddWrongAccountAlert(*alerts, std::move(onAccept), [] { QVGC::Quit(); });
  });
  cloudSaveService.SavePlayerId("");
  localSaveService.Storage().ClearSaves();
}

Engine::Task<> SaveFeature::LoadSave() {
  SaveLoadStarted.Raise();
  auto others = saveServices;
  std::erase(others, &localSaveService);
  const SaveLoadResult result = co_await loader.Load(LoadLocalSave(), std::move(others), alerts);

  saveStatus = result.Status;
  currentSaveSelectionType = result.SelectionType;
  loadedFrom = result.Service;
  // Points into `result`, so it is valid only until this coroutine ends.
  const Features::Save::Save* save = result.Save ? &*result.Save : nullptr;
  if (saveStatus == SaveStatus::Valid) ReadSave(*save);
  SaveLoadFinished.Raise();
  ShareLoadedSave(save);
  if (saveStatus != SaveStatus::Valid) BeginAnew();
  saveManager = std::make_unique<Features::Save::SaveManager>(*this);
  // The time between sessions counts towards the cloud interval: with 300 seconds left and 120
  // between sessions, 180 remain. A result of 0 or less lets the next save through to the services
  // that wait for the timer.
  cloudSaveTimer -= saveManager->TimeBetweenSessions();
}

std::optional<Save> SaveFeature::LoadLocalSave() {
  std::optional<Features::Save::Save> loaded;
  // Needs a local service that calls back before Load returns, since the lambda writes to a local
  // variable. On failure `loaded` simply stays empty, so no onFail is passed.
  localSaveService.Load({}, [&](auto save) { loaded = std::move(save); }, {});
  Logger::Log(LogTag(), loaded ? "Local save loaded" : "Failed to load local save");
  return loaded;
}

Engine::Task<> SaveFeature::LoadAnotherSave(std::string problem) {
  Logger::Exception("The game can't use the save: " + problem);
  // Takes the source of the unusable save out of play, since LoadSave could otherwise choose the
  // same save again. A service is dropped from the list for this run; a save of this device is
  // refused in the local storage.
  if (loadedFrom) {
    // This run no longer writes to that service: its save may still be repaired.
    std::erase(saveServices, loadedFrom);
  } else {
    localSaveService.Storage().RefuseLoaded();
  }
  co_await LoadSave();
}

void SaveFeature::ReadSave(const Features::Save::Save& save) {
  ReadRecords(&save);
  gameSave = save.Data()[kGameKey];
  const auto& meta = save.SaveMetaInfo();
  cloudSaveTimer =
      meta ? meta->CloudSaveTimer : static_cast<float>(save.Data()[kCloudSaveTimerKey].ToDouble());
}

void SaveFeature::ReadRecords(const Features::Save::Save* save) {
  // True from the second reading on. Then only features whose FollowsGame is true read again, and
  // the others keep what they got the first time.
  const bool isAnother = std::exchange(recordsRead, true);
  for (ICoreSaveable* saveable : saveables) {
    if (isAnother && !saveable->FollowsGame()) continue;
    // If one feature can't read its record, the others still read theirs.
    Engine::Guarded(saveable->SaveKey(), [&] { ReadRecord(*saveable, save); });
  }
}

// A feature can tell having no usable save from having one that lacks its record, as when the
// feature was added to the game later.
void SaveFeature::ReadRecord(ICoreSaveable& saveable, const Features::Save::Save* save) {
  if (!save) return saveable.SaveNotFound();
  const Engine::Json& record = save->Data()[kFeaturesKey][saveable.SaveKey()];
  record.IsMissing() ? saveable.SaveableSaveNotFound() : saveable.PrepareFromSave(record);
}

void SaveFeature::ShareLoadedSave(const Features::Save::Save* save) {
  const auto log = [this](std::int64_t code, const std::string& message) {
    Logger::Log(LogTag(), fmt::format("Failed to export save {}: {}", code, message));
  };
  for (ISaveService* service : saveServices) {
    if (!dynamic_cast<IRequiresLoadedDataSaving*>(service)) continue;
    // `save` is null here if nothing was loaded. An exception from one service doesn't keep the
    // others from getting theirs.
    Engine::Guarded(LogTag(), [&] { service->Save(save, {}, Engine::Bound(*this, log)); });
  }
}

void SaveFeature::BeginAnew() {
  // The unusable save is renamed, not overwritten: it may still be repaired.
  Engine::Guarded(LogTag(), [this] { localSaveService.Storage().PutAside(); });
  ReadRecords(nullptr);
}

Engine::Json SaveFeature::GetSave(bool clearSave) {
  // With `clearSave` the caller takes the data over and gameSave is left empty, so a second call
  // gets nothing until another save is loaded.
  return clearSave ? std::exchange(gameSave, {}) : gameSave;
}

// Called when the game has accepted the loaded save.
void SaveFeature::PostInit() {
  // If a service supplied the save, the game has accepted nothing from this device, so the local
  // files are neither confirmed nor reported as damaged.
  if (!loadedFrom) {
    localSaveService.Storage().AcceptLoaded(saveManager->IsOfNewerVersion());
    if (alerts && localSaveService.Storage().HasFoundDamage()) {
      AlertExtensions::AddDamagedSaveAlert(*alerts, saveStatus == SaveStatus::Valid);
    }
  }
  saveManager->PostInit();
  // LocalIsNewer isn't reported, because the player didn't make that choice.
  if (analytics && IsUserSelection(currentSaveSelectionType)) {
    analytics->ReportSelectedSave(currentSaveSelectionType == SaveSelectionType::UserSelectedService);
  }
}

void SaveFeature::Tick(float dt) {
  saveManager->Tick(dt);
  // At 0 or below the timer has run out, and it stays there until SaveTo sets it to CloudSaveTime
  // again.
  if (cloudSaveTimer > 0) cloudSaveTimer -= dt;
}

void SaveFeature::OnAppResumed() {
  // InitProcess adds the listener before it loads the save, so the app can resume while there is
  // no manager yet.
  if (!saveManager) return;
  cloudSaveTimer -= saveManager->TimeFromLastSave();
  if (!cloudSaveService.Active()) return;
  // Only the loss of the connection is recorded here; one that has come back doesn't change the
  // status.
  cloudSaveService.Provider().CheckConnection(Engine::Bound(*this, [this] {
    if (!CloudConnected()) SetConnectionStatus(SaveConnectionStatus::NotConnected);
  }));
}

// The status is stored at once because ConnectToCloud reads it at the next start. Listeners hear
// of the change even if the preferences can't be written.
void SaveFeature::SetConnectionStatus(SaveConnectionStatus status) {
  if (connectionStatus == status) return;
  connectionStatus = status;
  auto& preferences = Engine::The<Engine::Preferences>();
  preferences.SetInt(kCloudSaveServiceStatusKey, static_cast<std::int32_t>(status));
  Engine::Guarded(LogTag(), [&] { preferences.Save(); });
  OnConnectionStatusChanged.Raise();
}

void SaveFeature::RestoreCloudConnection(Block<> onSuccess, FailBlock) {
  DelegateUtils::SafeInvoke(onSuccess);
}

void SaveFeature::BreakBackupSave(std::string_view rewriteData) {
  localSaveService.Storage().BreakBackupSave(rewriteData);
}

// The layout must match what ReadSave and ReadRecord look for: the game's part under kGameKey, and
// each record under kFeaturesKey by its SaveKey. If a key changes, records in existing saves are
// no longer found, and two features with the same key would read the same record.
Save SaveFeature::GenerateSave() {
  Engine::Json document;
  document.Set(kGameKey, saveManager->ToJson());
  Engine::Json& records = document.Set(kFeaturesKey, Engine::Json::Object());
  for (ICoreSaveable* saveable : saveables) records.Set(saveable->SaveKey(), saveable->GenerateSaveData());
  return {std::move(document), SaveMetaInfo{chronometer->TotalTime(), cloudSaveTimer, core->PlayerId()}};
}

void SaveFeature::Save(const SaveOptions& options) {
  if (!CanSave() || blockSaveInCurrentSession) return;
  if (config.forwardSaveBlockers && saveManager->HasSaveBlockers()) return;
  // The document is stamped with the chronometer's TotalTime, so nothing is written while that
  // time is neither valid nor offline.
  if (!chronometer->IsValid() && !chronometer->IsOffline()) return SaveFailed.Raise(kUnknownError, "");

  std::optional<Features::Save::Save> save = options.SaveOverride;
  try {
    if (!save) save = GenerateSave();
  } catch (const std::exception& error) {
    // The last save is better than one in which something is missing.
    Logger::Exception(error);
    return SaveFailed.Raise(kUnknownError, error.what());
  }
  // After a save for the next start, further saves would overwrite it with the state of this run.
  // The flag is set before the loop because the local service may fail during its call, and onFail
  // has to be able to lift the block.
  blockSaveInCurrentSession = options.IsLastOfRun();
  for (ISaveService* service : saveServices) {
    if (service->Active()) Engine::Guarded(LogTag(), [&] { SaveTo(*service, *save, options); });
  }
}

void SaveFeature::SaveOnExit() {
  Save(SaveOptions().WithOnExit());
  localSaveService.Storage().Finish();
}

void SaveFeature::SaveTo(ISaveService& service, const Features::Save::Save& save,
                         const SaveOptions& options) {
  const bool isLocal = service.LocationType() == SaveLocationType::Local;
  // Clearing comes before the exit rule and the filters, so neither can prevent it. Callbacks in
  // waitingForSave stay there, as no state was written.
  if (isLocal && options.ClearLocalSave) return localSaveService.Storage().ClearSaves();
  if (options.OnExit && service.SkipSavingOnExit()) return;
  if (!HasLocationFlag(options.LocationFilters, service.LocationType())) return;

  Block<> onSuccess;
  FailBlock onFail;
  if (isLocal) {
    // `waitingForSave` waits for this run's state, which a save for the next start may not contain.
    std::vector<Block<>> waiting;
    // Taken only after the checks above, so a skipped save loses no callback. A callback added
    // while this one is being written lands in the emptied list and waits for the next save.
    if (!options.IsLastOfRun()) waiting.swap(waitingForSave);
    onSuccess = Engine::Bound(*this, [this, waiting] {
      playerKnowsOfFailure = false;
      for (const Block<>& callback : waiting) Engine::Guarded(LogTag(), callback);
    });
    onFail = Engine::Bound(*this, [this, waiting](std::int64_t code, const std::string& message) {
      blockSaveInCurrentSession = false;  // no save for the next start was written
      // Put back to run after the next local save that succeeds, behind those added in the
      // meantime.
      waitingForSave.insert(waitingForSave.end(), waiting.begin(), waiting.end());
      SaveFailed.Raise(code, message);
    });
  }
  auto* takesEncoded = dynamic_cast<ICanSaveEncodedData*>(&service);
  // An encoded override neither tests nor restarts the cloud timer. Services that can't take
  // encoded data go on and get `save` instead.
  if (takesEncoded && options.EncodedSaveOverride) {
    return takesEncoded->Save(*options.EncodedSaveOverride, onSuccess, onFail);
  }
  if (service.SaveOnTimerElapse()) {
    // With 12.5 seconds left the service is skipped; at 0 or -30 it gets the save. IgnoreSaveTimer
    // skips this test but still restarts the interval, which begins before the service answers, so
    // a failed attempt also has to wait for the next one.
    if (!options.IgnoreSaveTimer && cloudSaveTimer > 0) return;
    cloudSaveTimer = static_cast<float>(core->CloudSaveTime());
  }
  // For services other than the local one both callbacks are empty, so their failures don't raise
  // SaveFailed, and their successes don't release waiting callbacks.
  service.Save(&save, onSuccess, onFail);
}

void SaveFeature::TellPlayerOfFailure() {
  // The exchange sets the flag and returns its old value, so several failures in a row show one
  // warning. The next successful local save clears the flag.
  if (std::exchange(playerKnowsOfFailure, true)) return;
  Notifications::NotificationsFeatureExtensions::ShowWarning("QVGC_SAVE_FAILED");
}

}  // namespace Quenvale::GameCore::Features::Save
