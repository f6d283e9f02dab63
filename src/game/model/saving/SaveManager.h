#pragma once

#include <map>
#include <string>

#include "game/model/saving/ISaveManager.h"
#include "persistence/save/ISaveProvider.h"

namespace Quenvale::Emberfield::Model {

// The save's record "r": when the game was first started, and what observers keep there. Members that nobody
// writes any more stay as they are.
class SaveManager final : public ISaveManager, public GameCore::Features::Save::ISaveable {
 public:
  // Reads the record. Throws if it is damaged.
  explicit SaveManager(GameCore::Features::Save::ISaveProvider& saveProvider);

  // Adds the record to all saves, and this object to the root container. Call it only once the whole game is
  // created: a half-made one must not overwrite what the player has.
  void Register();

  void AddObserver(ISaveObserver& observer) override;
  void RemoveObserver(ISaveObserver& observer) override;
  Engine::Json GetSaveData(const std::string& key, const Engine::Json& defaultValue) const override;
  void Save() override { saveProvider.TryToSave(); }

  std::int64_t FirstStartTime() const override { return firstStartTime; }
  bool IsFirstLaunch() const override { return saveProvider.IsFirstLaunch(); }
  float OfflineTick() const override { return saveProvider.TimeFromLastSave(); }
  float TimeBetweenSessions() const override { return saveProvider.TimeBetweenSessions(); }

  GameCore::Features::Save::SaveData ToSaveData() override;

  Engine::Lifetime lifetime;

 private:
  GameCore::Features::Save::ISaveProvider& saveProvider;
  Engine::Json root = Engine::Json::Object();
  std::map<std::string, ISaveObserver*> observers;
  std::int64_t firstStartTime = 0;
};

}  // namespace Quenvale::Emberfield::Model
