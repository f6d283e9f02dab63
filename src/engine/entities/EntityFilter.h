#pragma once

#include <algorithm>
#include <cstddef>
#include <cstdint>
#include <memory>
#include <span>
#include <vector>

#include "entities/ComponentPool.h"
#include "entities/ComponentSet.h"
#include "entities/Entity.h"

namespace Engine {

// The entities of a world that have all `included` component types and none of the `excluded` ones, in the
// order in which they came to match. The list doesn't change during a walk: changes wait until the last walk
// ends. If the world is destroyed, a walk ends at its next step.
class EntityFilter {
 public:
  class Walk;
  struct Abandon {
    void operator()(EntityFilter* filter) const;
  };
  using Owner = std::unique_ptr<EntityFilter, Abandon>;

  static Owner Make(const ComponentSet& included, const ComponentSet& excluded);

  bool Matches(const ComponentSet& components) const {
    return components.ContainsAll(included) && !components.ContainsAny(excluded);
  }

  void Enter(Entity entity);
  void Leave(Entity entity);

  std::size_t Count() const { return entities.size() - gaps; }
  Entity FindFirst();

 private:
  struct Change {
    Entity entity;
    bool enters;
  };

  EntityFilter(const ComponentSet& included, const ComponentSet& excluded)
      : included(included), excluded(excluded) {}

  void BeginWalk() {
    if (gaps != 0) CloseGaps();
    ++walks;
  }
  void EndWalk() {
    if (--walks == 0 && disturbed) Settle();
  }
  void Note(Change change);
  void Settle();
  void CloseGaps();

  ComponentSet included;
  ComponentSet excluded;
  std::vector<Entity> entities;          // an entity that has left is a gap until CloseGaps
  std::vector<std::uint32_t> positions;  // in `entities`, by the index of the entity
  std::size_t gaps = 0;
  std::size_t firstGap = 0;
  std::vector<Change> changes;  // noted during walks
  int walks = 0;
  bool disturbed = false;  // there are changes, or the world has gone
  bool abandoned = false;
};

class EntityFilter::Walk {
 public:
  struct End {};

  explicit Walk(EntityFilter& filter) : filter(filter) { filter.BeginWalk(); }
  ~Walk() { filter.EndWalk(); }
  Walk(const Walk&) = delete;
  Walk& operator=(const Walk&) = delete;

  Entity operator*() const { return filter.entities[position]; }
  Walk& operator++() {
    ++position;
    return *this;
  }
  bool operator!=(End) const { return position < filter.entities.size(); }

  // Faster than going on one by one: returns the next entities whose components lie side by side in memory,
  // so that the caller can loop over plain arrays. Empty at the end.
  std::span<const Entity> NextRun();

  // Disturbed: the list has changes to make after the walk, or the world is destroyed. Abandoned: the world
  // is destroyed.
  bool IsDisturbed() const { return filter.disturbed; }
  bool IsAbandoned() const { return filter.abandoned; }

 private:
  EntityFilter& filter;
  std::size_t position = 0;
};

inline std::span<const Entity> EntityFilter::Walk::NextRun() {
  if (position >= filter.entities.size()) return {};

  const std::span<const Entity> rest = std::span(filter.entities).subspan(position);
  const std::uint32_t first = rest.front().index;
  const std::size_t longest =
      std::min<std::size_t>(rest.size(), kComponentPageSize - first % kComponentPageSize);
  std::size_t length = 1;
  while (length < longest && rest[length].index == first + length) ++length;
  position += length;
  return rest.first(length);
}

// A filter that the program uses. All filters are registered before `main`, so that every world can keep
// their lists from its first entity on. A list made later would have the wrong order.
struct KnownFilter {
  ComponentSet included;
  ComponentSet excluded;
};
const std::vector<KnownFilter>& KnownFilters();

// Returns the filter's index in KnownFilters(), to which it is added if it is new.
std::size_t RegisterFilter(const ComponentSet& included, const ComponentSet& excluded);

}  // namespace Engine
