#pragma once

#include <cstddef>
#include <cstdint>
#include <memory>
#include <span>
#include <typeinfo>
#include <utility>
#include <vector>

#include "entities/ComponentPool.h"
#include "entities/ComponentSet.h"
#include "entities/Entity.h"
#include "entities/EntityFilter.h"

namespace Engine {

template <class... T>
struct ComponentTypes {};

template <class Included, class Excluded = ComponentTypes<>>
class Selection;

// Entities and their components. An entity is what components it has; it leaves the world with its last one.
//
//   const Entity hit = world.Create(Damage{.amount = 5});
//   for (Entity enemy : world.Filter<Health, Enemy>().Without<Dead>()) world.Get<Health>(enemy).value -= 5;
//
// A reference to a component stays valid until that component is removed. What is gone stays gone: deleting
// an entity again, or removing a component that is not there, does nothing; `Get` and `Add` throw then.
class World {
 public:
  World();
  ~World();
  World(const World&) = delete;
  World& operator=(const World&) = delete;

  template <class... T>
  Entity Create(T... components) {
    const Entity entity = CreateEmpty();
    (Add<T>(entity, std::move(components)), ...);
    return entity;
  }
  void Delete(Entity entity);
  bool IsAlive(Entity entity) const {
    return entity.index < records.size() && records[entity.index].generation == entity.generation;
  }

  // A component that is there already takes the new value; the entity keeps its place in the filters.
  template <class T>
  T& Add(Entity entity, T value = {}) {
    if (!IsAlive(entity)) ThrowMissing(entity, typeid(T));
    if (Has<T>(entity)) return PoolOf<T>().At(entity.index) = std::move(value);
    auto& pool = types[componentNumber<T>].pool;
    if (!pool) pool = std::make_unique<ComponentPool<T>>();
    T& component = PoolOf<T>().Construct(entity.index, std::move(value));
    Attach(entity, componentNumber<T>);
    return component;
  }
  template <class T>
  void Remove(Entity entity) {
    if (Has<T>(entity)) Detach(entity, componentNumber<T>);
  }

  template <class T>
  bool Has(Entity entity) const {
    return IsAlive(entity) && records[entity.index].components.Contains(componentNumber<T>);
  }
  template <class T>
  T& Get(Entity entity) {
    if (!Has<T>(entity)) ThrowMissing(entity, typeid(T));
    return PoolOf<T>().At(entity.index);
  }
  template <class T>
  T* Find(Entity entity) {
    return Has<T>(entity) ? &PoolOf<T>().At(entity.index) : nullptr;
  }

  // The entities that have all these components; costs no search, so there is no need to keep the result.
  template <class... Included>
  Selection<ComponentTypes<Included...>> Filter() {
    return Selection<ComponentTypes<Included...>>(*this);
  }

 private:
  template <class Included, class Excluded>
  friend class Selection;

  struct Record {
    std::uint32_t generation = 1;
    ComponentSet components;
  };
  struct ComponentType {
    std::unique_ptr<AnyComponentPool> pool;
    std::vector<EntityFilter*> including;
    std::vector<EntityFilter*> excluding;
    std::vector<EntityFilter*> led;  // those whose first included type this is
  };

  // There is one as soon as an entity has had such a component.
  template <class T>
  ComponentPool<T>& PoolOf() {
    return static_cast<ComponentPool<T>&>(*types[componentNumber<T>].pool);
  }

  Entity CreateEmpty();
  void Attach(Entity entity, std::size_t type);
  void Detach(Entity entity, std::size_t type);
  [[noreturn]] void ThrowMissing(Entity entity, const std::type_info& type) const;

  std::vector<Record> records;  // by the index of the entity
  std::vector<std::uint32_t> freeIndexes;
  std::vector<ComponentType> types;
  std::vector<EntityFilter::Owner> filters;  // as in KnownFilters()
};

// What a filter of the world lists, together with the types asked for.
template <class... Included, class... Excluded>
class Selection<ComponentTypes<Included...>, ComponentTypes<Excluded...>> {
 public:
  explicit Selection(World& world) : world(world) {}

  // The same, but for the entities that have any of these.
  template <class... T>
  Selection<ComponentTypes<Included...>, ComponentTypes<Excluded..., T...>> Without() const {
    return Selection<ComponentTypes<Included...>, ComponentTypes<Excluded..., T...>>(world);
  }

  // Changes to the filter wait until the walk is over, so a walk also comes to entities that were deleted or
  // changed on its way.
  EntityFilter::Walk begin() const { return EntityFilter::Walk(Filter()); }
  EntityFilter::Walk::End end() const { return {}; }

  // The fast walk: calls body(entity, component, ...) with the included components in the order asked for. An
  // entity that lost one of them on the way is left out.
  template <class Body>
  void Each(Body&& body) const {
    EntityFilter::Walk walk(Filter());
    for (auto run = walk.NextRun(); !run.empty(); run = walk.NextRun()) {
      EachOf(run, walk, body, world.PoolOf<Included>().PlaceOf(run.front().index)...);
    }
  }

  bool IsEmpty() const { return Filter().Count() == 0; }
  std::size_t Count() const { return Filter().Count(); }
  Entity FindFirst() const { return Filter().FindFirst(); }

 private:
  static_assert(sizeof...(Included) > 0, "A filter needs a component type to look for");
  static inline const std::size_t number =
      RegisterFilter(ComponentSetOf<Included...>(), ComponentSetOf<Excluded...>());

  // The plain loop goes on as long as nothing has changed; after that each entity is asked for its
  // components.
  template <class Body>
  void EachOf(std::span<const Entity> run, const EntityFilter::Walk& walk, Body& body,
              Included*... components) const {
    std::size_t i = 0;
    for (; i < run.size() && !walk.IsDisturbed(); ++i) body(run[i], components[i]...);
    for (; i < run.size() && !walk.IsAbandoned(); ++i) {
      if ((world.Has<Included>(run[i]) && ...)) body(run[i], components[i]...);
    }
  }

  EntityFilter& Filter() const { return *world.filters[number]; }

  World& world;
};

}  // namespace Engine
