/*
 * Checks in every run whether a missile has reached the point it is flying to. If more points
 * follow, StartNextLeg sends it on to the next; at the last one it leaves behind a Damage entity,
 * and for a tap perhaps some gold rewards, before its view and its entity are removed.
 */
#include "entities/World.h"
#include "game/battle/components/Abilities.h"
#include "game/battle/components/Damages.h"
#include "game/battle/components/Missiles.h"
#include "game/battle/components/Rewards.h"
#include "game/battle/views/IMissileController.h"
#include "game/battle/world/SystemBuilder.h"
#include "game/model/battle/BattleManager.h"
#include "game/model/boosters/MegaBoostManager.h"
#include "game/model/configuration/MissileViewData.h"
#include "game/model/tower/TowerManager.h"

namespace Quenvale::Emberfield::ECS {
namespace {

constexpr float kHitDistance = 50;

// The view of lightning stands still, so an invisible point flies in its place.
Engine::Vector3 PositionOf(const Missile& missile) {
  const bool isLightning = missile.Data->trajectoryType == Model::MissileTrajectoryType::LightningZigZag;
  return isLightning ? missile.InvisibleProjectile : missile.ViewTransform->Position();
}

// Charged missiles arrive at once.
bool HasArrived(const Missile& missile) {
  // Flat leaves out the depth, so only the distance in the plane counts: a way of 30 by 40 is 50
  // long and still a hit, one of 40 by 40 is about 57 and not yet.
  const Engine::Vector3 way = missile.Positions[missile.TargetPosIndex] - PositionOf(missile);
  return missile.IsCharged || way.Flat().Length() <= kHitDistance;
}

// The caller must make sure that another point follows, since the index is raised unchecked. The
// new horizontal distance keeps its sign: from a point at x = 100 to one at x = 40 it is -60.
void StartNextLeg(Missile& missile) {
  const float reachedX = missile.Positions[missile.TargetPosIndex].x;
  ++missile.TargetPosIndex;
  missile.StartXDistanceToTarget = missile.Positions[missile.TargetPosIndex].x - reachedX;
  missile.SpawnPosition = missile.ViewTransform->Position();
}

// Missiles that arrive deal their damage and are gone.
class CheckMissilesHitTargetSystem final : public Engine::System {
 public:
  explicit CheckMissilesHitTargetSystem(const BattleContext& context)
      : megaBoostManager(context.gameMediator.MegaBoostManager()),
        battleManager(context.gameMediator.BattleManager()),
        towerManager(context.gameMediator.TowerManager()) {}

  void Run(Engine::World& world) override {
    world.Filter<Missile>().Each([&](Engine::Entity entity, Missile& missile) {
      if (missile.DamageDone || !HasArrived(missile)) return;
      // With two points, index 0 starts another leg (1 < 2) and index 1 strikes. A charged missile
      // takes its legs too, one in each run.
      if (missile.TargetPosIndex + 1 < missile.PositionCount) return StartNextLeg(missile);

      missile.DamageDone = true;
      CreateDamage(missile, world);
      if (missile.IsFromTap) PayForTap(missile, world);
      missile.Provider->PlayEndAnimations();
      missile.Provider->Destroy();
      // Deleted last, because the damage, the reward and the end animations all still read the
      // missile.
      world.Delete(entity);
    });
  }

 private:
  void CreateDamage(const Missile& missile, Engine::World& world) {
    // The damage gets an entity of its own, so it outlasts the missile. A single AllDamageVisable
    // in the world makes the damage of every missile visible.
    world.Create(Damage{
        .Amount = missile.Damage,
        .Source = missile.Source,
        .SlotId = missile.SlotId,
        .IsCritical = missile.IsCritical,
        .IsCharged = missile.IsCharged,
        .IsVisible = missile.IsDamageVisible || !world.Filter<AllDamageVisable>().IsEmpty(),
        .MegaBoostModificator = megaBoostManager.Modificator(),
    });
  }

  void PayForTap(const Missile& missile, Engine::World& world) {
    // One reward of a single coin for each GoldForTapAbility: two of them give two rewards, none
    // gives nothing.
    for (std::size_t skills = world.Filter<GoldForTapAbility>().Count(); skills > 0; --skills) {
      world.Create(WaveReward{
          .Type = Model::CurrencyType::Gold,
          .Position = missile.Positions[missile.TargetPosIndex],
          .Amount = battleManager.CalculateRewardForNearBoss() *
                    towerManager.CalculateAbilityValue(Model::SkillType::Midas5, 0),
          .MinCoinCount = 1,
          .MaxCoinCount = 1,
      });
    }
  }

  Model::MegaBoostManager& megaBoostManager;
  Model::Battle::BattleManager& battleManager;
  Model::TowerManager& towerManager;
};

const SystemBuilder checkMissilesHitTargetSystemBuilder = SystemBuilder::For<CheckMissilesHitTargetSystem>();

}  // namespace
}  // namespace Quenvale::Emberfield::ECS
