#pragma once

#include <cstdint>
#include <utility>
#include <vector>

#include "clans/ui/chat/filter/CustomDropdown.h"

namespace Quenvale::Clans {

// Knows what the player wants to see in the clan's chat, and lets him choose.
class FeedFilterController final : public Engine::Component, public ICustomDropdown {
 public:
  Engine::Event<> FilterToggleValueChanged;  // the chat has to be loaded again

  void Inject(const FeedFiltersConfiguration& newConfig, ClanCore& core);

  // The filters that leave something out.
  std::vector<const FilterData*> FilteredItemTypes();
  std::vector<std::pair<const FilterData*, std::int32_t>> FilteredItems();  // with their status

  void OnDropdownValueChanged(std::int32_t itemId, std::int32_t status) override;

  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, customDropdown); }

 protected:
  void OnStart() override;

 private:
  void Initialize();

  Engine::Ref<CustomDropdown> customDropdown;
  const FeedFiltersConfiguration* config = nullptr;
  bool initialized = false;
};

}  // namespace Quenvale::Clans
