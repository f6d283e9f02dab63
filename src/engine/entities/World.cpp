#include "entities/World.h"

#include <fmt/format.h>

#include <stdexcept>

#include "data/TypeRegister.h"

namespace Engine {

World::World() : types(ComponentSet::kCapacity) {
  for (const auto& [included, excluded] : KnownFilters()) {
    EntityFilter* filter = filters.emplace_back(EntityFilter::Make(included, excluded)).get();
    bool isFirst = true;
    included.ForEach([&](std::size_t type) {
      types[type].including.push_back(filter);
      if (isFirst) types[type].led.push_back(filter);
      isFirst = false;
    });
    excluded.ForEach([&](std::size_t type) { types[type].excluding.push_back(filter); });
  }
}

World::~World() {
  for (std::uint32_t index = 0; index < records.size(); ++index) {
    if (!records[index].components.IsEmpty()) Delete({index, records[index].generation});
  }
}

Entity World::CreateEmpty() {
  if (freeIndexes.empty()) {
    records.emplace_back();
    return {static_cast<std::uint32_t>(records.size() - 1), records.back().generation};
  }
  const std::uint32_t index = freeIndexes.back();
  freeIndexes.pop_back();
  return {index, records[index].generation};
}

void World::Delete(Entity entity) {
  if (!IsAlive(entity)) return;

  Record& record = records[entity.index];
  const ComponentSet components = std::exchange(record.components, {});
  if (++record.generation == 0) record.generation = 1;
  components.ForEach([&](std::size_t type) {
    for (EntityFilter* filter : types[type].led) {
      if (filter->Matches(components)) filter->Leave(entity);
    }
  });

  // Destructors of components may use the world, so the entity's index is only free after them.
  components.ForEach([&](std::size_t type) { types[type].pool->Destroy(entity.index); });
  freeIndexes.push_back(entity.index);
}

void World::Attach(Entity entity, std::size_t type) {
  ComponentSet& components = records[entity.index].components;
  const ComponentSet before = components;
  components.Insert(type);
  for (EntityFilter* filter : types[type].excluding) {
    if (filter->Matches(before)) filter->Leave(entity);
  }
  for (EntityFilter* filter : types[type].including) {
    if (filter->Matches(components)) filter->Enter(entity);
  }
}

void World::Detach(Entity entity, std::size_t type) {
  ComponentSet& components = records[entity.index].components;
  const ComponentSet before = components;
  ComponentSet after = before;
  after.Erase(type);
  if (after.IsEmpty()) {
    Delete(entity);
    return;
  }

  components = after;
  for (EntityFilter* filter : types[type].including) {
    if (filter->Matches(before)) filter->Leave(entity);
  }
  for (EntityFilter* filter : types[type].excluding) {
    if (filter->Matches(after)) filter->Enter(entity);
  }
  types[type].pool->Destroy(entity.index);
}

void World::ThrowMissing(Entity entity, const std::type_info& type) const {
  if (!entity) throw std::out_of_range(fmt::format("No entity given to ask for {}", ReadableName(type)));
  if (!IsAlive(entity)) {
    throw std::out_of_range(
        fmt::format("Entity {} is gone, and its {} with it", entity.index, ReadableName(type)));
  }
  throw std::out_of_range(fmt::format("Entity {} has no {}", entity.index, ReadableName(type)));
}

}  // namespace Engine
