#pragma once

#include <cstdint>

#include "entities/Entity.h"
#include "scene/Ref.h"

namespace Quenvale::Emberfield::ECS {
class IFlyingBonusController;
}

// What the game's alert screens want to know when they are opened.
namespace Quenvale::Emberfield::Model {

struct UnitData;

// The hero in that slot chooses how he evolves.
struct EvolutionRoutArg {
  const Model::UnitData* UnitData = nullptr;  // his present form; settings live as long as the game
  std::int32_t SlotId = 0;
};

// A flying bonus pays more for an ad.
struct AdsBonusRoutArg {
  Engine::Ref<Emberfield::ECS::IFlyingBonusController> Controller;
  Engine::Entity BonusEntity{};
  float Duration = 0;
};

struct ChestRoutArg {
  std::int32_t Id = 0;       // of the chest
  std::int32_t StoreId = 0;  // of the store item whose looks it has
};

}  // namespace Quenvale::Emberfield::Model
