#include "game/battle/views/DestroyEffectSpawner.h"

#include "application/Application.h"
#include "frame/Wait.h"
#include "game/battle/views/FeetMissileController.h"
#include "game/battle/views/WorldCameraController.h"
#include "game/model/IGameMediator.h"
#include "game/model/boosters/BoostersManager.h"
#include "navigation/router/RouterService.h"
#include "scene/ComponentType.h"
#include "scene/Scenes.h"

namespace Quenvale::Emberfield::ECS {
namespace {

const Engine::ComponentType<DestroyEffectSpawner> destroyEffectSpawnerType;

}  // namespace

void DestroyEffectSpawner::OnStart() {
  TheGame().BoostersManager().OnActivateDestroyBooster.Add(*this, [this] { Run(Strike()); });
  // Strikes that were bought earlier and haven't come yet.
  for (std::int32_t i = 0; i < TheGame().BoostersManager().StrikesToCome(); ++i) Run(Strike());
}

Engine::Task<> DestroyEffectSpawner::Strike() {
  Model::IGameMediator& game = TheGame();
  const auto camera = Engine::The<Engine::Scenes>().FindFirst<WorldCameraController>();
  co_await Engine::Until([&game, camera] {
    return game.RouterService().CurrentRout().Value() && !(camera && camera->IsFightCovered());
  });

  auto& feet = effect.Create(Object()).Get<FeetMissileController>();
  const float delay = feet.DelayDamage();
  const float rest = feet.Duration() - delay;
  co_await Engine::Seconds(delay);
  // Without an enemy, the strike waits for the next one: the player has paid for a kill.
  co_await Engine::Until([&game] { return game.BoostersManager().ApplyDestroyBooster(); });
  co_await Engine::Seconds(rest);
  feet.Destroy();
}

}  // namespace Quenvale::Emberfield::ECS
