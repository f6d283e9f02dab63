#pragma once

#include <cstdint>
#include <utility>

#include "core/drops/CoreDropItemData.h"
#include "data/Names.h"

namespace Quenvale::Clans {

enum class ClanDropItemType : std::int32_t { SoftCurrency = 0, HardCurrency = 1, VersusEventStar = 2 };
ENGINE_NAMES(ClanDropItemType, SoftCurrency, HardCurrency, VersusEventStar)

// Icons that fly over the pages of the clans. ClanDropItemViewBuilder makes them.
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

template <ClanDropItemType currency>
class CurrencyClanDropItemData final : public ClanDropItemData {
 public:
  explicit CurrencyClanDropItemData(Engine::Vector3 globalPos, Engine::Ref<Engine::Camera> targetCamera = {})
      : ClanDropItemData(currency, globalPos, std::move(targetCamera), 0, kAsConfigured) {}

  std::int32_t MinItemsCount() const override { return 5; }
  std::int32_t MaxItemsCount() const override { return 10; }
};
using SoftCurrencyClanDropItemData = CurrencyClanDropItemData<ClanDropItemType::SoftCurrency>;
using HardCurrencyClanDropItemData = CurrencyClanDropItemData<ClanDropItemType::HardCurrency>;

}  // namespace Quenvale::Clans
