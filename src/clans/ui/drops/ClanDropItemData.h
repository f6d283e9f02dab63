#pragma once

#include <cstdint>
#include <utility>

#include "core/drops/CoreDropItemData.h"
#include "data/Names.h"

namespace Quenvale::Clans {

enum class ClanDropItemType : std::int32_t { SoftCurrency = 0, HardCurrency = 1, VersusEventStar = 2 };
ENGINE_NAMES(ClanDropItemType, SoftCurrency, HardCurrency, VersusEventStar)

// What flies over the pages of the clans. Its icons come from the ClanDropItemViewBuilder.
class ClanDropItemData : public GameCore::DropItems::DropItemData {
 public:
  static constexpr const char* kDropTag = GameCore::DropItems::CoreDropItemData::kDropTag;

  ClanDropItemData(ClanDropItemType itemType, Engine::Vector3 globalPos,
                   Engine::Ref<Engine::Camera> targetCamera, float separationRadius, float pauseBetweenItems)
      : DropItemData(kDropTag, globalPos, std::move(targetCamera), separationRadius, pauseBetweenItems),
        dropType(itemType) {}

  ClanDropItemType DropType() const { return dropType; }

 private:
  ClanDropItemType dropType;
};

class SoftCurrencyClanDropItemData final : public ClanDropItemData {
 public:
  explicit SoftCurrencyClanDropItemData(Engine::Vector3 globalPos,
                                        Engine::Ref<Engine::Camera> targetCamera = {})
      : ClanDropItemData(ClanDropItemType::SoftCurrency, globalPos, std::move(targetCamera), 0,
                         kAsConfigured) {}

  std::int32_t MinItemsCount() const override { return 5; }
  std::int32_t MaxItemsCount() const override { return 10; }
};

class HardCurrencyClanDropItemData final : public ClanDropItemData {
 public:
  explicit HardCurrencyClanDropItemData(Engine::Vector3 globalPos,
                                        Engine::Ref<Engine::Camera> targetCamera = {})
      : ClanDropItemData(ClanDropItemType::HardCurrency, globalPos, std::move(targetCamera), 0,
                         kAsConfigured) {}

  std::int32_t MinItemsCount() const override { return 5; }
  std::int32_t MaxItemsCount() const override { return 10; }
};

}  // namespace Quenvale::Clans
