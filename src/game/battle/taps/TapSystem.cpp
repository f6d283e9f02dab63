#include <cmath>

#include "application/Application.h"
#include "application/Random.h"
#include "entities/World.h"
#include "game/battle/components/Abilities.h"
#include "game/battle/components/Attacks.h"
#include "game/battle/components/Enemies.h"
#include "game/battle/components/Modificators.h"
#include "game/battle/components/Taps.h"
#include "game/battle/components/Towers.h"
#include "game/battle/views/IEnemyController.h"
#include "game/battle/views/ITapModuleController.h"
#include "game/battle/world/SumOf.h"
#include "game/battle/world/SystemBuilder.h"
#include "game/model/configuration/AbilitiesConfig.h"
#include "game/model/quests/TutorialQuestsManager.h"
#include "game/model/sound/SoundManager.h"
#include "game/model/statistics/StatisticManager.h"
#include "game/model/tower/TowerManager.h"

namespace Quenvale::Emberfield::ECS {
namespace {

// To the nearest whole number, halves to the even one.
double Round(double damage) {
  return std::nearbyint(damage);
}

// Every tap attacks the enemy through the tap module. If there is no enemy, the tap waits for the next one.
class TapSystem final : public Engine::System {
 public:
  explicit TapSystem(const BattleContext& context)
      : towerManager(context.gameMediator.TowerManager()),
        statisticManager(context.gameMediator.StatisticManager()),
        tutorialQuestsManager(context.gameMediator.TutorialQuestsManager()),
        soundManager(context.gameMediator.SoundManager()) {}

  void Init(Engine::World& world) override { world.Create(LastTap{}); }

  void Run(Engine::World& world) override {
    world.Filter<Tap>().Each([&](Engine::Entity entity, Tap& tap) {
      const auto* enemy = world.Find<Enemy>(world.Filter<Enemy>().FindFirst());
      if (!enemy) return;

      AttackWithModules(world, enemy->Provider->TargetPosition(), tap.IsCharged);
      world.Filter<LastTap>().Each([&](Engine::Entity, LastTap& last) { last.Position = tap.Position; });
      statisticManager.AddAchievementData(Model::AchievementType::TapsCount, 1);
      tutorialQuestsManager.UpdateCondition(Model::TutorialQuestType::TapsCount);
      soundManager.PlayTapSound();
      world.Remove<Tap>(entity);
    });
  }

 private:
  void AttackWithModules(Engine::World& world, Engine::Vector3 target, bool isCharged) {
    const double multiplier = 1 + SumOf<TapModuleDamageMultiplier>(world);
    const Model::MissileViewData* strike = FindStrike(world);

    world.Filter<TapModule>().Each([&](Engine::Entity, TapModule& tapModule) {
      const Model::TapModuleViewData& look = tapModule.Provider->ViewData();
      const bool isCritical = IsCritical(world);
      world.Create(AttackRequest{
          .SpawnPoint = tapModule.Provider->Object().GetTransform().Position(),
          .Position = target,
          .ViewData = isCharged ? &look.ChargedMissile()
                      : strike  ? strike
                                : &look.missile,
          .Damage = Round(multiplier * CalculateDamage(world, isCritical)),
          .Source = DamageSourceType::Tap,
          .IsCritical = isCritical,
          .IsCharged = isCharged,
          .IsDamageVisible = true,
          .IsTap = true,
      });
    });
  }

  // The missile of the second skill; null unless that skill runs.
  static const Model::MissileViewData* FindStrike(Engine::World& world) {
    const Model::MissileViewData* strike = nullptr;
    world.Filter<Ability>().Each([&](Engine::Entity, Ability& ability) {
      if (strike || ability.Type != Model::SkillType::DeathStrike2 || !ability.Effect) return;
      strike = &ability.Effect->missileViewData;
    });
    return strike;
  }

  static bool IsCritical(Engine::World& world) {
    return SumOf<CritChanceModificator>(world) > Engine::The<Engine::Random>().Decimal();
  }

  double CalculateDamage(Engine::World& world, bool isCritical) const {
    const double damage = towerManager.CalculateTapModuleDamage(towerManager.TapModuleId(), 0);
    if (!isCritical) return damage;
    const double factor = SumOf<CritDamageModificator>(world);
    return Round(factor > 0 ? damage * factor : damage);
  }

  Model::TowerManager& towerManager;
  Model::StatisticManager& statisticManager;
  Model::TutorialQuests::TutorialQuestsManager& tutorialQuestsManager;
  Model::SoundManager& soundManager;
};

const SystemBuilder tapSystemBuilder = SystemBuilder::For<TapSystem>();

}  // namespace
}  // namespace Quenvale::Emberfield::ECS
