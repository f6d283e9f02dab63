/*
 * Moves the missiles in each run, according to their trajectory type, and turns their views to
 * face the way they went. Lightning is the exception: only its invisible point moves. Curved
 * flights store no progress; StepOnCurve works it out anew from where the missile is, so
 * SpawnPosition and StartXDistanceToTarget must describe the current leg.
 */
#include <algorithm>
#include <array>
#include <cmath>

#include "entities/World.h"
#include "game/battle/components/Missiles.h"
#include "game/battle/missiles/PositionUtilities.h"
#include "game/battle/world/SystemBuilder.h"
#include "game/model/configuration/MissileViewData.h"
#include "game/model/time/TimeManager.h"

namespace Quenvale::Emberfield::ECS {
namespace {

using Engine::Vector2;
using Engine::Vector3;
using Model::MissileTrajectoryType;

// In units a second.
constexpr float kLightningSpeed = 1500;
constexpr float kPointSpeed = 800;

// The share of its curve by which a missile advances in each frame, however long the frame lasts.
constexpr float kCurveStep = 0.05f;

// Shorter distances count as 0, because the steps of a curve would be lost in rounding.
constexpr float kNoDistance = 1;

Vector3 StepTowards(Vector3 target, Vector3 from, float step) {
  const Vector3 way = target - from;
  const float distance = way.Length();
  // Landing exactly on the target prevents overshooting and also keeps a distance of 0 out of the
  // division. With a step of 80 and 200 to go, the missile covers 0.4 of the way.
  return distance <= step ? target : from + way * (step / distance);
}

bool IsUpright(const Missile& missile) {
  return std::abs(missile.StartXDistanceToTarget) < kNoDistance;
}

// The point towards which the curve bends.
Vector2 BendOf(const Missile& missile, Vector2 start, Vector2 target) {
  const Vector2 middle = Lerp(start, target, 0.5f);
  // StepOnCurve measures a vertical flight by its height, which a bend would distort.
  if (missile.Data->trajectoryType == MissileTrajectoryType::Direct || IsUpright(missile)) return middle;
  // The absolute value makes flights to the left and right bend alike. From y = 300 to y = 100
  // over a horizontal distance of 400, the rise is 50 + 100 = 150.
  const float rise = (start.y - target.y) * 0.25f + std::abs(missile.StartXDistanceToTarget) * 0.25f;
  return middle + Vector2{0, missile.Data->parabolaAngle + rise};
}

Vector2 StepOnCurve(const Missile& missile, Vector2 here, Vector2 target) {
  const Vector2 start = missile.SpawnPosition.Flat();
  const float length = IsUpright(missile) ? target.y - start.y : missile.StartXDistanceToTarget;
  if (std::abs(length) < kNoDistance) return target;
  // `ahead` is the share still to go. The bend lies at the middle in x, or in y for upright
  // flights, so that coordinate grows evenly along the curve and reveals the progress. From x = 0
  // to 200, a missile at 50 has 0.75 ahead, so its next share is 0.25 + 0.05 = 0.3, which is x =
  // 60.
  const float ahead = (IsUpright(missile) ? target.y - here.y : target.x - here.x) / length;
  // The limits keep the share between 0.05 and 1, even if the missile is behind its start or past
  // its target.
  const float share = std::min(1 - std::min(ahead, 1.0f) + kCurveStep, 1.0f);
  return PositionUtilities::CalculatePosition(std::array{start, BendOf(missile, start, target), target},
                                              share);
}

class UpdateMissilesPositionsSystem final : public Engine::System {
 public:
  explicit UpdateMissilesPositionsSystem(const BattleContext& context)
      : timeManager(context.gameMediator.TimeManager()) {}

  void Run(Engine::World& world) override {
    const float elapsed = timeManager.DeltaTime();
    world.Filter<Missile>().Each([&](Engine::Entity, Missile& missile) {
      // Has to be taken before the move: NextPosition starts from it, and FaceTheWay compares the
      // new position with it.
      missile.LastPosition = missile.ViewTransform->Position();
      const Vector3 target = missile.Positions[missile.TargetPosIndex];
      if (missile.Data->trajectoryType == MissileTrajectoryType::LightningZigZag) {
        missile.InvisibleProjectile =
            StepTowards(target, missile.InvisibleProjectile, kLightningSpeed * elapsed);
        return;
      }
      missile.ViewTransform->SetPosition(NextPosition(missile, target, elapsed));
      FaceTheWay(missile);
    });
  }

 private:
  static Vector3 NextPosition(const Missile& missile, Vector3 target, float elapsed) {
    switch (missile.Data->trajectoryType) {
      case MissileTrajectoryType::Point:
        return StepTowards(target, missile.LastPosition, kPointSpeed * elapsed);
      case MissileTrajectoryType::Ray:
        return target;
      case MissileTrajectoryType::Parabola:
      case MissileTrajectoryType::Direct:
        return StepOnCurve(missile, missile.LastPosition.Flat(), target.Flat());
      default:
        return missile.LastPosition;
    }
  }

  static void FaceTheWay(const Missile& missile) {
    // A missile that didn't move has a way of 0, for which atan2 gives a rotation of 0.
    const Vector3 way = missile.ViewTransform->Position() - missile.LastPosition;
    missile.ViewTransform->SetRotation(Engine::ToDegrees(std::atan2(way.y, way.x)));
  }

  Model::TimeManager& timeManager;
};

const SystemBuilder updateMissilesPositionsSystemBuilder =
    SystemBuilder::For<UpdateMissilesPositionsSystem>();

}  // namespace
}  // namespace Quenvale::Emberfield::ECS
