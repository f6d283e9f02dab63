#pragma once

#include "entities/Entity.h"
#include "events/Event.h"
#include "game/model/BaseSavableManager.h"
#include "game/model/TimerData.h"
#include "game/model/boosters/BoostersState.h"

namespace Engine {
class World;
}

namespace Quenvale::Emberfield::Model {

// Boosters, which the player buys in the store: some act at once, others run for a while. Several of one type
// can run at the same time.
class BoostersManager final : public BaseSavableManager {
 public:
  explicit BoostersManager(IGameMediator& gameMediator) : BaseSavableManager(gameMediator) {}

  Engine::Event<BoosterType> OnBoosterDeactivated;
  Engine::Event<TimerData> OnBoosterTimerUpdated;
  Engine::Event<> OnActivateDestroyBooster;  // the listener calls ApplyDestroyBooster when the strike lands
  Engine::Event<> OnResetState;

  std::string SaveKey() const override { return "bstrs_mngr"; }
  Engine::Task<> Initialize() override;
  void ResetState() override;

  // Throws if there is no such booster, and then nothing has changed.
  void ApplyBooster(BoosterType type);
  bool ApplyDestroyBooster();  // kills all enemies; true if one was alive
  std::int32_t StrikesToCome() const { return state.Strikes; }
  // Seconds until the last running booster of this type ends; 0 if none runs.
  float TimeLeft(BoosterType type) const;

  // For the battle, which runs the boosters.
  void SpawnBoostersFromStateToWorld(Engine::World& world);
  void AddBoosterComponent(BoosterType type, Engine::World& world, Engine::Entity entity);
  void UpdateBooster(TimerData timerData) { OnBoosterTimerUpdated.Raise(timerData); }
  void DestroyBooster(const BoosterSaveData& booster);

 protected:
  Engine::Json GenerateSave() override { return SaveHelper::Write(state); }

 private:
  void StartBooster(const BoosterData& data);
  void ActAtOnce(const BoosterData& data);
  void Spawn(Engine::World& world, const std::shared_ptr<BoosterSaveData>& booster);

  BoostersState state;
  const BoostersConfig* config = nullptr;
};

}  // namespace Quenvale::Emberfield::Model
