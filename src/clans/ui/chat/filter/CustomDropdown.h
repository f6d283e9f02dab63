#pragma once

#include <cstdint>
#include <memory>
#include <vector>

#include "clans/ui/chat/filter/DropdownView.h"
#include "clans/ui/chat/filter/FeedFiltersConfiguration.h"

namespace Quenvale::Clans {

// Gets each change in a CustomDropdown.
class ICustomDropdown {
 public:
  virtual void OnDropdownValueChanged(std::int32_t itemId, std::int32_t status) = 0;
};

// The rows of one filter: a box to tick, or one row for each choice.
class DropdownItemGroup {
 public:
  DropdownItemGroup(ICustomDropdown& customDropdown, const FilterData& filterData, std::int32_t groupId,
                    bool radioGroup);

  void AddItem(CustomDropdownItem& item);
  void ShowStatus();

  Engine::Lifetime lifetime;

 private:
  void OnItemClicked(std::int32_t id);
  void SetStatus(std::int32_t newStatus);

  std::vector<Engine::Ref<CustomDropdownItem>> items;
  std::int32_t groupId;
  bool radioGroup;
  const FilterData& itemFilterData;
  ICustomDropdown& customDropdown;
  std::int32_t status;
};

// The list of all filters. A choice takes effect at once.
class CustomDropdown final : public DropdownView {
 public:
  void Inject(ICustomDropdown& owner, const std::vector<FilterData>& newFiltersData);
  void BuildMenu();

 protected:
  void OnCreated() override;

 private:
  void AddFilter(const FilterData& filter);

  ICustomDropdown* customDropdown = nullptr;
  const std::vector<FilterData>* filtersData = nullptr;
  std::vector<std::unique_ptr<DropdownItemGroup>> itemGroups;  // the index is the group's id
};

}  // namespace Quenvale::Clans
