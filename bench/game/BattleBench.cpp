// What the rules of the battle cost with the game's own balance, without drawing anything.

#include <benchmark/benchmark.h>

#include <filesystem>

#include "Allocations.h"
#include "SilentViews.h"
#include "application/Application.h"
#include "application/Log.h"
#include "core/injection/CompositionTag.h"
#include "core/injection/DInjector.h"
#include "entities/SystemGroup.h"
#include "frame/Clock.h"
#include "frame/FrameLoop.h"
#include "game/battle/components/Abilities.h"
#include "game/battle/components/Taps.h"
#include "game/battle/components/Towers.h"
#include "game/battle/world/EcsStartup.h"
#include "game/battle/world/ServiceContainer.h"
#include "game/battle/world/SpawnService.h"
#include "game/battle/world/SystemBuilder.h"
#include "game/model/abilities/AbilitiesManager.h"
#include "game/model/battle/BattleManager.h"
#include "game/model/quests/TutorialQuestsManager.h"

namespace Quenvale::Emberfield::ECS {
namespace {

using Engine::The;

std::filesystem::path ProgramFolder() {
  return std::filesystem::read_symlink("/proc/self/exe").parent_path();
}
// Empty, so that each battle begins a new game.
std::filesystem::path EmptyFolder() {
  const std::filesystem::path folder = ProgramFolder() / "battle_data";
  std::filesystem::remove_all(folder);
  return folder;
}

// The game as the program starts it, but with a battle of its own: nine heroes when all skills run, and three
// modules.
class Battle {
 public:
  Battle() {
    The<Engine::Log>().SetEnabled(false);
    Engine::Detach(The<Engine::Scenes>().Load("boot"));
    for (int i = 0; i < 600; ++i) The<Engine::FrameLoop>().Frame();
    auto& root = GameCore::DInjector::GetCompositionRoot(GameCore::CompositionTag::Root);
    // On a busy machine, the game takes longer to start.
    while (!(game = root.Get<Model::IGameMediator>())) The<Engine::FrameLoop>().Frame();
    The<Engine::Scenes>().Replace("bench");
    The<Engine::FrameLoop>().Frame();

    FillTower();
    AddSilentSpawners(*game);
    services.Add(std::make_shared<SpawnService>(world));
    root.Add(&services);
    for (const SystemBuilder* builder : SystemBuilder::All()) {
      builder->AddTo(systems, {*game, services.Get<SpawnService>()});
    }
    systems.Init();
    game->BattleManager().SetWorld(&world);
    EcsStartup::Initialized().Raise();
  }
  ~Battle() { game->BattleManager().SetWorld(nullptr); }

  void Frame(int taps) {
    The<Engine::Clock>().BeginFrame();
    while (taps-- > 0) world.Create(Tap{.Position = kEnemyPlace});
    systems.Run();
  }

  void RunAllSkills() {
    auto& skills = game->AbilitiesManager();
    skills.ApplyFirstAbility(kTowerPlace);
    skills.ApplySecondAbility();
    skills.ApplyThirdAbility(kTowerPlace);
    skills.ApplyFourthAbility();
    skills.ApplyFifthAbility();
    skills.ApplySixthAbility();
    world.Filter<Ability>().Each([](Engine::Entity, Ability& ability) { ability.Time = 1e6; });
  }
  // Completes the first milestones, which each tap would update.
  void LeaveTapMilestones() {
    auto& milestones = game->TutorialQuestsManager();
    while (milestones.CompletionData()->Type == Model::TutorialQuestType::TapsCount) {
      milestones.CompleteCurrentQuest();
    }
  }
  void MakeEnemyImmortal() { game->BattleManager().Enemy().Health = {1e300, 1e300}; }

  bool IsFull() {
    return world.Filter<TowerUnit>().Count() == 9 && world.Filter<Module>().Count() == 3 &&
           world.Filter<Ability>().Count() == 6;
  }
  std::int32_t Stage() const { return game->BattleManager().StageNumber(); }

 private:
  void FillTower() {
    for (int slot = 0; slot < Model::kHeroes; ++slot) game->TowerManager().UpgradeUnit(slot, 20);
    for (int id = 1; id <= 3; ++id) game->TowerManager().UpgradeModule(id, 1);
  }

  Engine::Application application{
      {.headless = true, .dataFolder = EmptyFolder(), .assetFolder = ProgramFolder() / "../assets"}};
  Model::IGameMediator* game = nullptr;
  Engine::World world;
  ServiceContainer services;
  Engine::SystemGroup systems{world};
};

// One frame of a battle with all skills and four taps.
void BattleFrame(benchmark::State& state) {
  Battle battle;
  battle.Frame(0);
  battle.RunAllSkills();
  battle.LeaveTapMilestones();
  battle.MakeEnemyImmortal();
  for (int i = 0; i < 600; ++i) battle.Frame(4);
  if (!battle.IsFull()) return state.SkipWithError("The tower is not full");

  const std::size_t before = CountAllocations();
  for (auto _ : state) battle.Frame(4);
  state.counters["allocations"] = benchmark::Counter(static_cast<double>(CountAllocations() - before),
                                                     benchmark::Counter::kAvgIterations);
}
BENCHMARK(BattleFrame)->Unit(benchmark::kMicrosecond);

// An hour of a battle with five taps a second.
void HourOfBattle(benchmark::State& state) {
  for (auto _ : state) {
    Battle battle;
    for (int frame = 0; frame < 60 * 60 * 60; ++frame) battle.Frame(frame % 12 == 0);
    state.counters["stage"] = battle.Stage();
  }
}
BENCHMARK(HourOfBattle)->Unit(benchmark::kSecond)->Iterations(1);

}  // namespace
}  // namespace Quenvale::Emberfield::ECS
