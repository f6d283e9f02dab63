#include "clans/ui/chat/filter/FeedFilterController.h"

#include "application/Application.h"
#include "data/Preferences.h"
#include "scene/ComponentType.h"
#include "scene/SceneObject.h"

namespace Quenvale::Clans {
namespace {

const Engine::ComponentType<FeedFilterController> feedFilterControllerType;

}  // namespace

void FeedFilterController::Inject(const FeedFiltersConfiguration& newConfig, ClanCore& core) {
  config = &newConfig;
  for (const FilterData& filter : config->FiltersData()) filter.filterChecker->Inject(core);
}

void FeedFilterController::OnStart() {
  if (config->FiltersData().empty()) return Object().SetActive(false);
  Initialize();
  customDropdown->Inject(*this, config->FiltersData());
  customDropdown->BuildMenu();
}

void FeedFilterController::Initialize() {
  if (std::exchange(initialized, true)) return;
  for (const FilterData& filter : config->FiltersData()) {
    const std::int32_t otherwise = filter.filterChecker->DefaultFilterStatus();
    filter.Filter().SetStatus(Engine::The<Engine::Preferences>().GetInt(filter.savingKey, otherwise));
  }
}

std::vector<const FilterData*> FeedFilterController::FilteredItemTypes() {
  Initialize();
  std::vector<const FilterData*> found;
  for (const FilterData& filter : config->FiltersData()) {
    if (filter.Filter().NeedsToBeFiltered()) found.push_back(&filter);
  }
  return found;
}

std::vector<std::pair<const FilterData*, std::int32_t>> FeedFilterController::FilteredItems() {
  std::vector<std::pair<const FilterData*, std::int32_t>> items;
  for (const FilterData* filter : FilteredItemTypes()) items.emplace_back(filter, filter->Filter().Status());
  return items;
}

void FeedFilterController::OnDropdownValueChanged(std::int32_t, std::int32_t) {
  FilterToggleValueChanged.Raise();
}

}  // namespace Quenvale::Clans
