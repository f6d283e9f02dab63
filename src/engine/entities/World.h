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

// Entities and their components. An entity is nothing but its components: it is deleted with the last one.
//
//   const Entity hit = world.Create(Damage{.amount = 5});
//   for (Entity enemy : world.Filter<Health, Enemy>().Without<Dead>()) world.Get<Health>(enemy).value -= 5;
//
// A reference to a component stays valid until that component is removed. `Delete` and `Remove` do nothing if
// the entity or component is gone already. `Get` and `Add` throw for a deleted entity, `Get` also for a
// missing component.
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

  // If the entity has a T already, only its value changes, and the entity keeps its place in the filters.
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
    std::vector<EntityFilter*> led;  // filters whose first included type this is
  };

  // The pool of T, which exists as soon as any entity has had a T.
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
  std::vector<EntityFilter::Owner> filters;  // in the order of KnownFilters()
};

// The entities that World::Filter finds, and the component types for Each.
template <class... Included, class... Excluded>
class Selection<ComponentTypes<Included...>, ComponentTypes<Excluded...>> {
 public:
  explicit Selection(World& world) : world(world) {}

  // Leaves out entities that have any of the components T.
  template <class... T>
  Selection<ComponentTypes<Included...>, ComponentTypes<Excluded..., T...>> Without() const {
    return Selection<ComponentTypes<Included...>, ComponentTypes<Excluded..., T...>>(world);
  }

  // The list doesn't change during a loop over it, so the loop also visits entities that have been deleted or
  // changed since it began.
  EntityFilter::Walk begin() const { return EntityFilter::Walk(Filter()); }
  EntityFilter::Walk::End end() const { return {}; }

  // Faster than a loop: calls body(entity, component, ...) with the components in the order of Filter<...>.
  // Leaves out entities that have lost one of them since the walk began.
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

  // The fast first loop is only right until something changes. From then on, the second one checks each
  // entity's components.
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
