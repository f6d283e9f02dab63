#pragma once

#include "events/Event.h"
#include "game/model/BaseSavableManager.h"
#include "game/model/IManagerWithCounter.h"
#include "game/model/saving/StoreItemState.h"

namespace Quenvale::Emberfield::Model {

// Knows when the store gives its free item again. The wait goes on while the game is closed.
class StoreItemManager final : public BaseSavableManager,
                               public IOfflineTickManager,
                               public IManagerWithCounter {
 public:
  explicit StoreItemManager(IGameMediator& gameMediator) : BaseSavableManager(gameMediator) {}

  Engine::Event<bool> OnTimer;              // whether the player has to wait now
  Engine::Event<std::int64_t> OnTimerView;  // whole seconds left

  std::string SaveKey() const override { return "strtmmngr"; }
  Engine::Task<> Initialize() override;
  void ResetState() override { state.RemainTime = 0; }
  void OfflineTick(float time) override { state.RemainTime -= time; }

  std::int64_t RemainTime() const;  // whole seconds
  bool IsActivated() const { return state.RemainTime > 0; }
  void SetStoreItemActive();                      // starts the wait after the item was taken
  std::int32_t CheckCount(TabType tab) override;  // what is free now: the item, a spin of the wheel

  // For the battle, which counts the time down.
  void SetStoreItemInactive() { OnTimer.Raise(false); }
  void UpdateTime(std::int64_t time) { OnTimerView.Raise(time); }

 protected:
  Engine::Json GenerateSave() override { return SaveHelper::Write(state); }

 private:
  void OnEcsInitialized();
  void ProcessTimer();

  StoreItemState state;
};

}  // namespace Quenvale::Emberfield::Model
