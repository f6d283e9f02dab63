#include "core/injection/CompositionTag.h"
#include "core/injection/DInjector.h"
#include "frame/FrameLoop.h"
#include "game/battle/BattleTest.h"
#include "game/battle/components/Resets.h"
#include "game/battle/world/EcsStartup.h"
#include "game/input/InputService.h"
#include "game/model/battle/BattleManager.h"
#include "game/model/tower/TowerManager.h"

namespace Quenvale::Emberfield::ECS {
namespace {

TEST(EcsStartupTest, EachBattleSceneHasItsOwnWorldAsLongAsItLasts) {
  Engine::Application application{{.headless = true}};
  Model::TestGameMediator mediator;
  Model::Battle::BattleManager manager(mediator);
  mediator.battleManager = &manager;
  Model::TowerManager tower(mediator);
  mediator.towerManager = &tower;
  auto& root = *GameCore::DInjector::CreateCompositionRoot(GameCore::CompositionTag::Root);
  root.Add<Model::IGameMediator>(&mediator);
  std::vector<Engine::World*> announced;
  EcsStartup::Initialized().Add(manager, [&] { announced.push_back(manager.World()); });

  auto& scenes = Engine::The<Engine::Scenes>();
  auto& frames = Engine::The<Engine::FrameLoop>();
  for (const std::size_t battle : {1, 2}) {
    scenes.Replace("battle").AddObject("Battle").Add<EcsStartup>();
    frames.Frame();
    ASSERT_EQ(announced.size(), battle);
    ASSERT_NE(manager.World(), nullptr) << "the last battle took the world of this one with it";
    EXPECT_EQ(manager.World(), announced.back());

    auto& world = *manager.World();
    root.Get<ServiceContainer>()->Get<InputService>().RegisterInput({.Type = InputType::Tap});
    world.Create(PrestigeReset{});
    frames.Frame();
    EXPECT_TRUE(world.Filter<PrestigeReset>().IsEmpty()) << "the rules run every frame";
  }

  scenes.Replace("menu");
  frames.Frame();
  EXPECT_EQ(manager.World(), nullptr);
  EXPECT_EQ(root.Get<ServiceContainer>(), nullptr);
}

TEST(ServiceContainerTest, KeepsTheFirstOfATypeUntilItIsDisposed) {
  ServiceContainer services;
  EXPECT_THROW(services.Get<int>(), std::runtime_error);
  services.Add(std::shared_ptr<int>());
  services.Add(std::make_shared<int>(1));
  services.Add(std::make_shared<int>(2));
  EXPECT_EQ(services.Get<int>(), 1);
  services.Dispose();
  EXPECT_THROW(services.Get<int>(), std::runtime_error);
}

}  // namespace
}  // namespace Quenvale::Emberfield::ECS
