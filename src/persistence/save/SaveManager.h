#pragma once

#include "persistence/save/ISaveProvider.h"
#include "persistence/save/document/SaveState.h"

namespace Quenvale::GameCore::Features::Save {

class SaveFeature;

// The game's access to the save. Also saves the game from time to time.
class SaveManager final : public ISaveProvider {
 public:
  static constexpr std::int64_t MinResaveTime = 60;  // seconds
  static constexpr float AutoSaveTime = 300;         // seconds

  // Takes the game's own part of the loaded save out of `saveFeature`.
  explicit SaveManager(SaveFeature& saveFeature);

  // Allows saving. Call it once the game has added its objects.
  void PostInit();
  bool IsInitialized() const { return state.initialized; }
  bool IsOfNewerVersion() const { return state.loadedVersion > SaveState::SaveVersion; }  // the loaded save
  void Tick(float dt);

  bool HasSaveBlockers() const { return !state.saveBlockers.empty(); }
  Engine::Json ToJson() { return state.ToJson(); }

  using ISaveProvider::AddSaveable;
  void AddSaveable(Engine::Ref<ISaveable> saveable) override;
  void AddSaveables(const std::vector<Engine::Ref<ISaveable>>& saveables) override;
  void SetSaveables(const std::vector<Engine::Ref<ISaveable>>& saveables) override;
  std::optional<SaveData> GetSaveDataByKey(const std::string& key) const override;
  void Unload() override { state.loaded.clear(); }

  void Save(SavePriority priority) override;
  void TryToSave() override;
  void WhenSaved(Block<> callback) override;
  bool RegisterSaveBlocker(const void* blocker) override;
  bool UnregisterSaveBlocker(const void* blocker) override { return state.saveBlockers.erase(blocker) > 0; }

  std::int64_t FirstLaunchTime() const override { return state.firstLaunchTime; }
  bool IsFirstLaunch() const override { return state.prevSessionTime < 0; }
  bool LaunchedOnNewDevice() const override { return state.newDevice; }
  std::int64_t PrevSessionTime() const override { return state.prevSessionTime; }
  std::int64_t SaveTime() const override { return state.saveTime; }
  float TimeBetweenSessions() const override;
  float TimeFromLastSave() const override;
  bool FirstTouched() const override { return state.firstTouched; }
  void SetFirstTouched(bool firstTouched) override { state.firstTouched = firstTouched; }

 private:
  SaveFeature& saveFeature;
  SaveState state;
};

}  // namespace Quenvale::GameCore::Features::Save
