#pragma once

#include <cstdint>

#include "entities/Entity.h"
#include "scene/Ref.h"

namespace Quenvale::Emberfield::ECS {
class IFlyingBonusController;
}

// The arguments with which the game's alert screens are opened.
namespace Quenvale::Emberfield::Model {

struct UnitData;

struct EvolutionRoutArg {
  const Model::UnitData* UnitData = nullptr;  // the hero's present form; settings live as long as the game
  std::int32_t SlotId = 0;
};

struct AdsBonusRoutArg {
  Engine::Ref<Emberfield::ECS::IFlyingBonusController> Controller;
  Engine::Entity BonusEntity{};
  float Duration = 0;
};

struct ChestRoutArg {
  std::int32_t Id = 0;
  std::int32_t StoreId = 0;  // of the store item that the chest looks like
};

}  // namespace Quenvale::Emberfield::Model
