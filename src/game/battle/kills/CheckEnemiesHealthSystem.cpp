#include <algorithm>
#include <optional>
#include <ranges>
#include <vector>

#include "entities/World.h"
#include "game/battle/components/Enemies.h"
#include "game/battle/components/Rewards.h"
#include "game/battle/views/IEnemyController.h"
#include "game/battle/world/SystemBuilder.h"
#include "game/model/battle/BattleManager.h"
#include "game/model/configuration/Configuration.h"
#include "game/model/utilities/ProbabilitiesExtensions.h"

namespace Quenvale::Emberfield::ECS {
namespace {

class CheckEnemiesHealthSystem final : public Engine::System {
 public:
  explicit CheckEnemiesHealthSystem(const BattleContext& context)
      : battleManager(context.gameMediator.BattleManager()),
        collections(context.gameMediator.Configuration().GameConfig().Collections) {}

  void Run(Engine::World& world) override {
    world.Filter<Health, Enemy>().Without<DeathAnimation, Destroy>().Each(
        [&](Engine::Entity entity, Health& health, Enemy& enemy) {
          if (health.Data->IsDead()) Kill(entity, *enemy.Provider, world);
        });
  }

 private:
  void Kill(Engine::Entity entity, IEnemyController& view, Engine::World& world) {
    // Without Health, the enemy takes no more hits.
    world.Remove<Health>(entity);
    world.Add<DeathAnimation>(entity, {view.PlayDeathAnimation(true)});
    world.Add<WaveReward>(entity, {.Type = Model::CurrencyType::Gold,
                                   .Position = view.TargetPosition(),
                                   .Amount = battleManager.WaveReward(),
                                   .MinCoinCount = 5,
                                   .MaxCoinCount = 10});
    if (!battleManager.IsNowBossWave()) return;
    if (const auto* reward = DrawBossReward()) {
      world.Create(WaveReward{.Type = reward->Type,
                              .Position = view.TargetPosition(),
                              .Amount = reward->Amount,
                              .MinCoinCount = 3,
                              .MaxCoinCount = 5});
    }
  }

  // Draws what a boss drops besides gold, from the rewards of the next stage; null if it has none.
  const Model::CurrencyData* DrawBossReward() const {
    if (!collections) return nullptr;
    const std::int32_t stage = battleManager.StageNumber() + 1;
    const auto rows = collections->BossRewards | std::views::reverse;
    const auto row = std::ranges::find_if(rows, [&](const auto& each) { return each.Stage <= stage; });
    if (row == rows.end()) return nullptr;

    std::vector<const Model::CurrencyData*> candidates;
    std::vector<float> weights;
    for (const Model::CurrencyData& currency : row->Currencies) {
      if (currency.MinLevel > stage) continue;
      candidates.push_back(&currency);
      weights.push_back(currency.Probability);
    }
    if (candidates.empty()) return nullptr;
    return candidates[Utils::ProbabilitiesExtensions::GetIndexByWeight(weights)];
  }

  Model::Battle::BattleManager& battleManager;
  const std::optional<Model::GameCollections>& collections;
};

const SystemBuilder checkEnemiesHealthSystemBuilder = SystemBuilder::For<CheckEnemiesHealthSystem>();

}  // namespace
}  // namespace Quenvale::Emberfield::ECS
