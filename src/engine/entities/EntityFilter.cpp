#include "entities/EntityFilter.h"

#include <algorithm>

namespace Engine {
namespace {

std::vector<KnownFilter>& Registry() {
  static std::vector<KnownFilter> filters;
  return filters;
}

}  // namespace

const std::vector<KnownFilter>& KnownFilters() {
  return Registry();
}

std::size_t RegisterFilter(const ComponentSet& included, const ComponentSet& excluded) {
  auto& filters = Registry();
  const auto known = std::ranges::find_if(filters, [&](const KnownFilter& filter) {
    return filter.included == included && filter.excluded == excluded;
  });
  const std::size_t number = known - filters.begin();
  if (known == filters.end()) filters.push_back({included, excluded});
  return number;
}

EntityFilter::Owner EntityFilter::Make(const ComponentSet& included, const ComponentSet& excluded) {
  return Owner(new EntityFilter(included, excluded));
}

void EntityFilter::Abandon::operator()(EntityFilter* filter) const {
  if (filter->walks == 0) {
    delete filter;
    return;
  }
  // The last walk deletes the filter.
  filter->abandoned = true;
  filter->disturbed = true;
  filter->entities.clear();
}

void EntityFilter::Enter(Entity entity) {
  if (walks > 0) {
    Note({entity, true});
    return;
  }
  if (entity.index >= positions.size()) positions.resize(entity.index + 1);
  positions[entity.index] = static_cast<std::uint32_t>(entities.size());
  entities.push_back(entity);
}

void EntityFilter::Leave(Entity entity) {
  if (walks > 0) {
    Note({entity, false});
    return;
  }
  const std::size_t position = positions[entity.index];
  entities[position] = Entity();
  firstGap = gaps == 0 ? position : std::min(firstGap, position);
  ++gaps;
  // Otherwise, a filter that nobody walks over would grow for ever.
  if (gaps * 2 > entities.size()) CloseGaps();
}

Entity EntityFilter::FindFirst() {
  if (gaps != 0) CloseGaps();
  return entities.empty() ? Entity() : entities.front();
}

void EntityFilter::Note(Change change) {
  changes.push_back(change);
  disturbed = true;
}

void EntityFilter::Settle() {
  if (abandoned) {
    delete this;
    return;
  }
  for (const Change& change : changes) change.enters ? Enter(change.entity) : Leave(change.entity);
  changes.clear();
  disturbed = false;
}

void EntityFilter::CloseGaps() {
  std::size_t end = firstGap;
  for (std::size_t i = firstGap; i < entities.size(); ++i) {
    const Entity entity = entities[i];
    if (!entity) continue;
    entities[end] = entity;
    positions[entity.index] = static_cast<std::uint32_t>(end);
    ++end;
  }
  entities.resize(end);
  gaps = 0;
}

}  // namespace Engine
