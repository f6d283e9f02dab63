#pragma once

#include "game/model/IManager.h"
#include "game/model/saving/SaveHelper.h"

namespace Quenvale::Emberfield::Model {

class IGameMediator;

// A manager with a saved state that the prestige may reset. The state's Describe limits its numbers, and the
// manager checks with SaveHelper::Expect what needs the settings. The game must cope with whatever passes
// both.
//
//   Engine::Task<> TowerManager::Initialize() {
//     if (!RestoreState(state)) SetupStartTower();
//     CheckState();
//     co_return;
//   }
//   Engine::Json TowerManager::GenerateSave() { return SaveHelper::Write(state); }
class BaseSavableManager : public IManagerWithState {
 public:
  virtual void ResetState() = 0;  // called at a prestige; does nothing if the state outlasts it

  void ReadSave(const Engine::Json& data) final { saveData = data; }
  Engine::Json YieldSave() final { return GenerateSave(); }

 protected:
  explicit BaseSavableManager(IGameMediator& gameMediator) : gameMediator(gameMediator) {}

  virtual Engine::Json GenerateSave() = 0;

  // False if nothing was saved. Throws a DamagedSave if the state can't be used.
  template <class State>
  bool RestoreState(State& state) const {
    if (saveData.IsNothing()) return false;
    SaveHelper::Read(saveData, state, SaveKey());
    return true;
  }

  IGameMediator& gameMediator;

 private:
  Engine::Json saveData;
};

}  // namespace Quenvale::Emberfield::Model
