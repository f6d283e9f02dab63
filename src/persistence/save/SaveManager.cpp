#include "persistence/save/SaveManager.h"

#include <algorithm>
#include <iterator>

#include "core/clock/TimeModule.h"
#include "persistence/save/SaveFeature.h"

namespace Quenvale::GameCore::Features::Save {

using Chronometer::TimeModule;

SaveManager::SaveManager(SaveFeature& saveFeature) : saveFeature(saveFeature) {
  const Engine::Json gm = saveFeature.GetSave(true);
  if (!gm.IsMissing()) {
    state.FromJson(gm);
  } else {
    state.firstLaunchTime = TimeModule::ActualTime();
    state.newDevice = true;
  }
}

void SaveManager::PostInit() {
  state.initialized = true;
  state.autoSaveTimer = AutoSaveTime;
}

void SaveManager::Tick(float dt) {
  if (!state.initialized) return;
  state.autoSaveTimer -= dt;
  if (state.autoSaveTimer >= 0) return;
  state.autoSaveTimer = AutoSaveTime;
  TryToSave();
}

void SaveManager::TryToSave() {
  const bool isFirst = state.saveTime < 0;
  if (isFirst || TimeModule::TotalTime() - state.saveTime >= MinResaveTime) Save(SavePriority::Default);
}

void SaveManager::Save(SavePriority priority) {
  if (!state.initialized || HasSaveBlockers()) return;
  SaveOptions options;
  options.IgnoreSaveTimer = priority == SavePriority::Important;
  saveFeature.Save(options);
}

void SaveManager::WhenSaved(Block<> callback) {
  saveFeature.WhenSaved(std::move(callback));
}

void SaveManager::AddSaveable(Engine::Ref<ISaveable> saveable) {
  if (saveable && std::ranges::count(state.saveables, saveable) == 0) state.saveables.push_back(saveable);
}

void SaveManager::AddSaveables(const std::vector<Engine::Ref<ISaveable>>& saveables) {
  std::ranges::copy_if(saveables, std::back_inserter(state.saveables), [](const auto& s) { return bool(s); });
}

void SaveManager::SetSaveables(const std::vector<Engine::Ref<ISaveable>>& saveables) {
  state.saveables.clear();
  AddSaveables(saveables);
}

std::optional<SaveData> SaveManager::GetSaveDataByKey(const std::string& key) const {
  const auto found = std::ranges::find(state.loaded, key, &SaveData::key);
  return found != state.loaded.end() ? std::optional(*found) : std::nullopt;
}

bool SaveManager::RegisterSaveBlocker(const void* blocker) {
  return blocker && state.saveBlockers.insert(blocker).second;
}

float SaveManager::TimeBetweenSessions() const {
  if (state.newDevice) return 0;
  return static_cast<float>(TimeModule::TotalTime() - state.prevSessionTime);
}

float SaveManager::TimeFromLastSave() const {
  return static_cast<float>(TimeModule::TotalTime() - state.saveTime);
}

}  // namespace Quenvale::GameCore::Features::Save
