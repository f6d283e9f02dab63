#include "game/battle/world/EcsStartup.h"

#include "application/Application.h"
#include "application/Log.h"
#include "core/injection/CompositionTag.h"
#include "core/injection/DInjector.h"
#include "game/battle/world/SpawnService.h"
#include "game/battle/world/SystemBuilder.h"
#include "game/input/InputService.h"
#include "game/model/battle/BattleManager.h"
#include "scene/ComponentType.h"

namespace Quenvale::Emberfield::ECS {
namespace {

const Engine::ComponentType<EcsStartup> ecsStartupType;

// Shared by all battle scenes: listeners subscribe only once.
struct BattleSignals {
  Engine::Event<> initialized;
};

}  // namespace

Engine::Event<>& EcsStartup::Initialized() {
  return Engine::The<BattleSignals>().initialized;
}

void EcsStartup::ResetStatic() {
  Initialized().Clear();
}

void EcsStartup::OnStart() {
  auto& root = GameCore::DInjector::GetCompositionRoot(GameCore::CompositionTag::Root);
  auto* gameMediator = root.Get<Model::IGameMediator>();
  if (!gameMediator) throw std::runtime_error("A battle needs the game that it belongs to");

  world = std::make_unique<Engine::World>();
  services = InitServices();
  root.Add(services.get());

  systems = std::make_unique<Engine::SystemGroup>(*world);
  const BattleContext context{*gameMediator, services->Get<SpawnService>()};
  for (const SystemBuilder* builder : SystemBuilder::All()) {
    Engine::Guarded(builder->Name(), [&] { builder->AddTo(*systems, context); });
  }
  systems->Init();
  lateSystems = std::make_unique<Engine::SystemGroup>(*world);
  lateSystems->Init();

  battleManager = gameMediator->BattleManager();
  battleManager->SetWorld(world.get());
  Initialized().Raise();
}

std::unique_ptr<ServiceContainer> EcsStartup::InitServices() {
  auto made = std::make_unique<ServiceContainer>();
  made->Add(std::make_shared<InputService>(*world));
  made->Add(std::make_shared<SpawnService>(*world));
  return made;
}

void EcsStartup::OnFrame() {
  if (systems) systems->Run();
}

void EcsStartup::OnLateFrame() {
  if (lateSystems) lateSystems->Run();
}

void EcsStartup::OnDestroyed() {
  // The next battle may have begun before this one is cleared away.
  if (battleManager && battleManager->World() == world.get()) battleManager->SetWorld(nullptr);
  systems.reset();
  lateSystems.reset();
  services.reset();
  world.reset();
}

}  // namespace Quenvale::Emberfield::ECS
