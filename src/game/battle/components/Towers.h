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

// The tower and what stands on it. The records are those of the tower manager, which keeps them in their
// places.
namespace Quenvale::Emberfield::ECS {

class IModuleController;
class ITapModuleController;
class ITowerController;
class ITowerUnitController;

struct Tower {
  Engine::Ref<ITowerController> Provider;
};

// Taps attack through it.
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

// Ask for a hero or a module on their entity, or for its end.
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

// The hero whom the sixth skill brought. The skill's own entity has it too.
struct SummonUnit {};
constexpr std::int32_t kSummonSlot = Model::kHeroes;  // where he stands, after all others

// Asks for the attack values of another level.
struct UpdateStats {
  std::int32_t Id = 0;
  std::int32_t Level = 0;
};

// Asks for another look of the hero in that slot; without a skeleton or a missile those stay.
struct UpdateView {
  std::int32_t SlotId = 0;
  Model::SkeletonReference SkeletonData;
  std::string Skin;
  const Model::MissileViewData* MissileViewData = nullptr;
};

}  // namespace Quenvale::Emberfield::ECS
