#pragma once

#include <cstdint>

#include "data/Names.h"
#include "scene/Geometry.h"

namespace Quenvale::Emberfield::Model {
struct MissileViewData;
}

namespace Quenvale::Emberfield::ECS {

enum class DamageSourceType : std::int32_t {
  Tap = 1,
  Unit = 2,
  SkillFirst = 3,
  Module = 4,
  SkillSixth = 5,  // the hero whom the sixth skill summons
};
ENGINE_NAMES(DamageSourceType, Tap, Unit, SkillFirst, Module, SkillSixth)

// How a hero or a module attacks.
struct AttackStats {
  double Attack = 0;
  float AttackCooldown = 0;  // seconds between two attacks
};

struct AutoAttack {
  float Time = 0;  // seconds until the next attack
};

// A hero or module is attacking. After `Time` seconds, the entity gets an AttackRequest.
struct AttackAnimation {
  std::int32_t SlotId = 0;
  float Time = 0;
  double Damage = 0;
  DamageSourceType Source{};
  Engine::Vector3 SpawnPosition;
  const Model::MissileViewData* ViewData = nullptr;
};

// One missile to launch.
struct AttackRequest {
  Engine::Vector3 SpawnPoint;
  Engine::Vector3 Position;  // where it shall hit
  const Model::MissileViewData* ViewData = nullptr;
  double Damage = 0;
  DamageSourceType Source{};
  std::int32_t SlotId = 0;
  bool IsCritical = false;
  bool IsCharged = false;
  bool IsDamageVisible = false;
  bool IsTap = false;
};

}  // namespace Quenvale::Emberfield::ECS
