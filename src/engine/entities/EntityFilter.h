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

// The entities of a world that have all of some component types and none of others, in the order in which
// they came to match. While it is walked the list stands still: who comes and goes is noted and takes effect
// when the last walk ends. A walk may outlive the world; it then ends at its next step.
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
  std::vector<Entity> entities;          // who left in the middle leaves a gap until the next walk
  std::vector<std::uint32_t> positions;  // in `entities`, by the index of the entity
  std::size_t gaps = 0;
  std::size_t firstGap = 0;
  std::vector<Change> changes;  // those made during walks
  int walks = 0;
  bool disturbed = false;  // there are changes, or the world has gone
  bool abandoned = false;
};

// One pass over a filter; the filter stands still as long as it lives.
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

  // Another way through the list: as many entities at a time as have their components side by side, none at
  // the end. Those made one after the other do, and a walk over them is a loop over plain arrays.
  std::span<const Entity> NextRun();

  // Whether anything in the list has changed since the walk began, and whether the world has gone.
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

// The filters that the program's code uses. They are all known before `main`, so that every world keeps them
// from its first entity on; only thus is the order of matching right whenever a filter is first walked.
struct KnownFilter {
  ComponentSet included;
  ComponentSet excluded;
};
const std::vector<KnownFilter>& KnownFilters();

// The filter's place in the list above, the same for the same types in any order.
std::size_t RegisterFilter(const ComponentSet& included, const ComponentSet& excluded);

}  // namespace Engine
