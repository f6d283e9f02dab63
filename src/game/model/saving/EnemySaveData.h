#pragma once

#include <cstdint>

#include "data/Fields.h"

namespace Quenvale::Emberfield::Model {

// The battle works directly on these numbers, so each save has an enemy's present health.
struct HealthSaveData {
  double Hp = 0;
  double MaxHp = 0;

  bool IsDead() const { return Hp < 1; }

  void Describe(Engine::Fields& field) {
    field("hp", Hp);
    field("max_hp", MaxHp);
  }
};

struct EnemySaveData {
  std::int32_t Id = 0;
  HealthSaveData Health;

  void Describe(Engine::Fields& field) {
    field("id", Id);
    field("health", Health);
  }
};

}  // namespace Quenvale::Emberfield::Model
