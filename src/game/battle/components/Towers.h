#pragma once

#include <cstdint>
#include <string>

#include "game/battle/components/Attacks.h"
#include "game/model/configuration/AssetReferences.h"
#include "game/model/tower/TowerState.h"
#include "scene/Geometry.h"
#include "scene/Ref.h"

namespace Quenvale::Emberfield::Model {
struct ModuleSaveData;
struct TowerUnitSaveData;
}  // namespace Quenvale::Emberfield::Model

// The tower and what stands on it. The save data belongs to the TowerManager, and stays valid.
namespace Quenvale::Emberfield::ECS {

class IModuleController;
class ITapModuleController;
class ITowerController;
class ITowerUnitController;

struct Tower {
  Engine::Ref<ITowerController> Provider;
};

// The module through which the player's taps attack.
struct TapModule {
  Engine::Ref<ITapModuleController> Provider;
  Engine::Vector2 MissileOffset;
};
struct TapModuleSlot {};

struct Module {
  Model::ModuleSaveData* Data = nullptr;
  Engine::Ref<IModuleController> Provider;
  Engine::Vector2 MissileOffset;
  AttackStats Stats;
};
struct ModuleSlot {};

struct TowerUnit {
  std::int32_t SlotId = 0;
  Engine::Ref<ITowerUnitController> Provider;
  AttackStats Stats;
};
struct TowerUnitSlot {
  std::int32_t Slot = 0;
};

// Requests to create a hero or a module on the same entity, or to remove it.
struct CreateUnit {
  Engine::Ref<ITowerController> TowerProvider;
  Model::TowerUnitSaveData* Unit = nullptr;
};
struct DestroyUnit {};
struct CreateModule {
  Engine::Ref<ITowerController> Provider;
  Model::ModuleSaveData* Module = nullptr;
};
struct DestroyModule {};

// Marks the hero whom the sixth skill has summoned, and also the entity of that skill.
struct SummonUnit {};
constexpr std::int32_t kSummonSlot = Model::kHeroes;  // the summoned hero's slot, after all others

// Asks for the attack values of `Level`.
struct UpdateStats {
  std::int32_t Id = 0;
  std::int32_t Level = 0;
};

// Asks for a new look of the hero in `SlotId`. He keeps his skeleton and missile if they are empty here.
struct UpdateView {
  std::int32_t SlotId = 0;
  Model::SkeletonReference SkeletonData;
  std::string Skin;
  const Model::MissileViewData* MissileViewData = nullptr;
};

}  // namespace Quenvale::Emberfield::ECS
