#pragma once

#include <utility>

#include "clans/ui/drops/ClanDropItemData.h"

namespace Quenvale::Clans {

// Stars that a clan has won fly from their point of the map.
class VersusEventStarGameDropItemData final : public ClanDropItemData {
 public:
  static constexpr std::int32_t minItemsCount = 5;
  static constexpr std::int32_t maxItemsCount = 10;

  explicit VersusEventStarGameDropItemData(Engine::Vector3 globalPos,
                                           Engine::Ref<Engine::Camera> targetCamera = {})
      : ClanDropItemData(ClanDropItemType::VersusEventStar, globalPos, std::move(targetCamera), 0,
                         kAsConfigured) {}

  std::int32_t MinItemsCount() const override { return minItemsCount; }
  std::int32_t MaxItemsCount() const override { return maxItemsCount; }
};

}  // namespace Quenvale::Clans
