/*
 * Finds the entity to which a modificator request belongs. The source type decides which component
 * is searched and what the request's Id is compared with: a slot for heroes and modules, a type
 * for amulet parts, skills and boosters, and the relic's own Id for relics.
 */
#include "game/battle/modificators/FindSource.h"

#include "game/battle/components/Abilities.h"
#include "game/battle/components/Boosters.h"
#include "game/battle/components/Towers.h"
#include "game/model/amulet/AmuletState.h"
#include "game/model/boosters/BoostersState.h"
#include "game/model/tower/TowerState.h"

namespace Quenvale::Emberfield::ECS {
namespace {

// Goes through the entities one by one and returns the first that matches. `idOf` picks the field
// to compare; the cast lets it return an enum as well as a number.
template <class Component, class IdOf>
Engine::Entity FindWith(Engine::World& world, std::int32_t id, IdOf idOf) {
  for (const Engine::Entity entity : world.Filter<Component>()) {
    if (static_cast<std::int32_t>(idOf(world.Get<Component>(entity))) == id) return entity;
  }
  // An empty entity, which callers must test for before they use it.
  return {};
}

}  // namespace

Engine::Entity FindSource(Engine::World& world, const UpdateModificator& request) {
  switch (request.SourceType) {
    case ModificatorSourceType::Hero:
      return FindWith<TowerUnit>(world, request.Id, [](const TowerUnit& unit) { return unit.SlotId; });
    case ModificatorSourceType::Module:
      return FindWith<Module>(world, request.Id, [](const Module& module) { return module.Data->SlotId; });
    case ModificatorSourceType::Amulet:
      return FindWith<AmuletModificator>(world, request.Id,
                                         [](const AmuletModificator& part) { return part.Data->Type; });
    case ModificatorSourceType::Relic:
      return FindWith<RelicModificator>(world, request.Id,
                                        [](const RelicModificator& relic) { return relic.Id; });
    case ModificatorSourceType::Skill:
      return FindWith<Ability>(world, request.Id, [](const Ability& ability) { return ability.Type; });
    case ModificatorSourceType::Booster:
      return FindWith<Booster>(world, request.Id, [](const Booster& booster) { return booster.Data->Type; });
    case ModificatorSourceType::Artefact:
      // Leaves the switch for the same empty result as a source that isn't found.
      break;  // the ArtefactsManager keeps these modificators
  }
  return {};
}

}  // namespace Quenvale::Emberfield::ECS
