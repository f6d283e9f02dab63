#include <algorithm>
#include <cmath>

#include "entities/World.h"
#include "game/battle/components/Abilities.h"
#include "game/battle/components/Attacks.h"
#include "game/battle/components/Missiles.h"
#include "game/battle/components/Taps.h"
#include "game/battle/views/IMissileController.h"
#include "game/battle/views/ITapController.h"
#include "game/battle/world/SpawnService.h"
#include "game/battle/world/SystemBuilder.h"
#include "game/model/configuration/AbilitiesConfig.h"

namespace Quenvale::Emberfield::ECS {
namespace {

using Engine::Vector3;
using Model::MissileTrajectoryType;

// Where the missile starts, and the points to which it flies.
void Aim(Missile& missile, const AttackRequest& request, Engine::World& world) {
  const Vector3 offset = request.ViewData->offset;
  missile.SpawnPosition = request.SpawnPoint + offset;
  missile.Positions = {request.Position};
  missile.PositionCount = 1;

  switch (request.ViewData->trajectoryType) {
    case MissileTrajectoryType::LightningZigZag:
      // Lightning is launched where the player tapped.
      if (const auto* tap = world.Find<LastTap>(world.Filter<LastTap>().FindFirst())) {
        missile.SpawnPosition = tap->Position + offset;
      }
      return;
    case MissileTrajectoryType::Point:
      // The missile appears above the enemy instead of flying to him.
      missile.Positions = {request.Position + Vector3(0, 200)};
      missile.SpawnPosition = missile.Positions[0] + offset;
      return;
    case MissileTrajectoryType::Ray:
      missile.Positions = {missile.SpawnPosition, request.Position};
      missile.PositionCount = 2;
      return;
    default:
      return;
  }
}

// The rotation, in degrees, of a strike that seems to come from `from`. The strike is never flat.
float LeanOf(Vector3 from, Vector3 target) {
  const float dx = from.x - target.x;
  const float dy = from.y - target.y;
  if (dx == 0) return -90;
  const float angle = Engine::ToDegrees(std::atan(dy / dx));
  return std::clamp(dx > 0 ? angle - 180 : angle, -125.0f, -45.0f);
}

// An ordinary tap strikes through the enemy from above, leaning as if it came from where it was launched.
void LetFall(Missile& missile) {
  Vector3& target = missile.Positions[0];
  target.y -= 200;
  missile.Rotation = LeanOf(missile.SpawnPosition, target);
  missile.SpawnPosition = target + Vector3(0, 300);
}

// Sends a missile on its way for every attack.
class CreateMissilesSystem final : public Engine::System {
 public:
  explicit CreateMissilesSystem(const BattleContext& context) : spawnService(context.spawnService) {}

  void Run(Engine::World& world) override {
    world.Filter<AttackRequest>().Each([&](Engine::Entity entity, AttackRequest& waiting) {
      const AttackRequest request = waiting;
      // Removed first: a missile that can't be made would otherwise hold up all attacks in every frame.
      world.Remove<AttackRequest>(entity);
      Launch(request, world);
    });
  }

 private:
  void Launch(const AttackRequest& request, Engine::World& world) {
    Missile missile{
        .Data = request.ViewData,
        .Provider = spawnService.SpawnMissile(*request.ViewData, request.IsCharged),
        .Damage = request.Damage,
        .Source = request.Source,
        .SlotId = request.SlotId,
        .IsCharged = request.IsCharged,
        .IsCritical = request.IsCritical,
        .IsDamageVisible = request.IsDamageVisible,
        .IsFromTap = request.IsTap,
    };
    Aim(missile, request, world);

    const Vector3 launched = missile.SpawnPosition;
    const bool isOrdinaryTap = request.Source == DamageSourceType::Tap && !request.IsCharged;
    if (isOrdinaryTap) LetFall(missile);

    missile.LastPosition = missile.InvisibleProjectile = missile.SpawnPosition;
    missile.StartXDistanceToTarget = missile.Positions[0].x - missile.SpawnPosition.x;
    missile.ViewTransform = &missile.Provider->Object().GetTransform();
    missile.ViewTransform->SetPosition(missile.SpawnPosition);
    if (isOrdinaryTap) missile.ViewTransform->SetRotation(missile.Rotation);
    world.Create(std::move(missile));

    if (isOrdinaryTap) ShowTap(launched, *request.ViewData, world);
  }

  // While the fifth skill runs, its effect is shown too, at a greater depth.
  void ShowTap(Vector3 position, const Model::MissileViewData& look, Engine::World& world) {
    const Ability* midas = nullptr;
    world.Filter<Ability>().Each([&](Engine::Entity, Ability& ability) {
      if (!midas && ability.Type == Model::SkillType::Midas5) midas = &ability;
    });
    if (midas && midas->Effect) ShowEffect(midas->Effect->missileViewData.tapTemplate, position, 12);
    ShowEffect(look.tapTemplate, position, 11);
  }

  void ShowEffect(const Engine::Template& effect, Vector3 position, float depth) {
    if (!effect) return;
    spawnService.SpawnTap(effect).Object().GetTransform().SetPosition({position.Flat(), depth});
  }

  SpawnService& spawnService;
};

const SystemBuilder createMissilesSystemBuilder = SystemBuilder::For<CreateMissilesSystem>();

}  // namespace
}  // namespace Quenvale::Emberfield::ECS
