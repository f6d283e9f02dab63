#pragma once

#include "events/Event.h"
#include "game/model/BaseSavableManager.h"
#include "game/model/boosters/MegaBoostState.h"

namespace Quenvale::Emberfield::Model {

// Raises all damage for a while after the player has watched an ad. The time also runs while the game is
// closed.
class MegaBoostManager final : public BaseSavableManager, public IOfflineTickManager {
 public:
  explicit MegaBoostManager(IGameMediator& gameMediator) : BaseSavableManager(gameMediator) {}

  Engine::Event<bool> OnTimer;              // whether the boost runs now
  Engine::Event<std::int64_t> OnTimerView;  // whole seconds left

  std::string SaveKey() const override { return "mgbstr"; }
  Engine::Task<> Initialize() override;
  void ResetState() override { state.RemainTime = 0; }
  void OfflineTick(float time) override { state.RemainTime -= time; }

  std::int32_t Modificator() const { return state.Boost; }  // multiplies all damage; 1 without the boost
  std::int64_t RemainTime() const;                          // whole seconds
  bool IsActivated() const { return state.RemainTime > 0; }
  void SetMegaBoostActive();

  // Called by the battle.
  void SetMegaBoostInactive();
  void UpdateTime(std::int64_t time) { OnTimerView.Raise(time); }

 protected:
  Engine::Json GenerateSave() override { return SaveHelper::Write(state); }

 private:
  void OnEcsInitialized();
  void ProcessTimer();

  MegaBoostState state;
};

}  // namespace Quenvale::Emberfield::Model
