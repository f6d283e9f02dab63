#pragma once

#include <array>
#include <cstdint>

#include "game/battle/components/Attacks.h"
#include "scene/Ref.h"
#include "scene/Transform.h"

namespace Quenvale::Emberfield::ECS {

class IMissileController;

struct Missile {
  const Model::MissileViewData* Data = nullptr;
  Engine::Transform* ViewTransform = nullptr;  // of the Provider
  Engine::Vector3 SpawnPosition;               // where the present leg of its flight began
  std::array<Engine::Vector3, 2> Positions;    // where each leg ends
  std::int32_t PositionCount = 0;
  std::int32_t TargetPosIndex = 0;
  Engine::Vector3 LastPosition;      // before its last move
  float StartXDistanceToTarget = 0;  // of the present leg; below 0 to the left
  Engine::Ref<IMissileController> Provider;
  double Damage = 0;
  DamageSourceType Source{};
  std::int32_t SlotId = 0;
  bool IsCharged = false;
  bool IsCritical = false;
  bool IsDamageVisible = false;
  bool IsFromTap = false;
  float Rotation = 0;                   // degrees by which a tap's missile leans
  Engine::Vector3 InvisibleProjectile;  // where lightning is; its view stands still
  bool DamageDone = false;
};

// A point that moves with something of the scene.
struct MissileTarget {
  Engine::Transform* Transform = nullptr;
  Engine::Vector3 Offset;

  Engine::Vector3 TargetPosition() const { return Transform->Position() + Offset; }
};

}  // namespace Quenvale::Emberfield::ECS
