/*
 * Holds the save's record as one JSON object, hands its members to observers and updates it for
 * each save. The object stays in memory, so a key whose observer was removed keeps its last value.
 */
#include "game/model/saving/SaveManager.h"

#include "core/clock/TimeModule.h"
#include "core/injection/CompositionTag.h"
#include "core/injection/DInjector.h"
#include "persistence/save/DamagedSave.h"

namespace Quenvale::Emberfield::Model {
namespace {

using GameCore::Features::Save::DamagedSave;

constexpr const char* kRecord = "r";
constexpr const char* kFirstStartTime = "fst";

bool AreOfOneKind(const Engine::Json& one, const Engine::Json& other) {
  // Numbers of different kinds still match, so a whole number fits a default that is a double.
  return one.GetKind() == other.GetKind() || (one.IsNumber() && other.IsNumber());
}

}  // namespace

SaveManager::SaveManager(GameCore::Features::Save::ISaveProvider& saveProvider) : saveProvider(saveProvider) {
  const auto saved = saveProvider.GetSaveDataByKey(kRecord);
  if (saved && !saved->data.IsNothing()) root = saved->data;
  // Without saved data, root is still the empty object from its initializer and passes this check.
  if (!root.IsObject()) throw DamagedSave("The save's record \"r\" is no object");
  // On the first start this is the present time. ToSaveData writes it, so later starts read the
  // same value back.
  firstStartTime =
      GetSaveData(kFirstStartTime, GameCore::Features::Chronometer::TimeModule::ActualTime()).ToInt64();
}

void SaveManager::Register() {
  GameCore::DInjector::GetCompositionRoot(GameCore::CompositionTag::Root).Add(this);
  saveProvider.AddSaveable(*this);
}

void SaveManager::AddObserver(ISaveObserver& observer) {
  // The pointer isn't owned: an observer has to be removed before it is destroyed, or the next
  // save would call a dead object.
  observers[observer.Key()] = &observer;
  observer.ReadSave(root[observer.Key()]);
}

void SaveManager::RemoveObserver(ISaveObserver& observer) {
  // Another one may have taken its place.
  const auto found = observers.find(observer.Key());
  if (found != observers.end() && found->second == &observer) observers.erase(found);
}

Engine::Json SaveManager::GetSaveData(const std::string& key, const Engine::Json& defaultValue) const {
  const Engine::Json& saved = root[key];
  if (saved.IsMissing()) return defaultValue;
  if (!AreOfOneKind(saved, defaultValue)) {
    throw DamagedSave("What is saved as \"" + key + "\" is of another kind than expected");
  }
  return saved;
}

GameCore::Features::Save::SaveData SaveManager::ToSaveData() {
  root.Set(kFirstStartTime, firstStartTime);
  for (const auto& [key, observer] : observers) root.Set(key, observer->CreateSave());
  return {kRecord, root};
}

}  // namespace Quenvale::Emberfield::Model
