#pragma once

#include "core/drops/DropItemData.h"
#include "data/Names.h"

namespace Quenvale::Emberfield::Model {

// The currency of a flying icon. Any CurrencyType can be cast to it, even one without a name here.
enum class GameDropItemType : std::int32_t {
  SoftCurrency = 1,
  HardCurrency = 2,
  Tokens = 3,
  Blueprints = 4,
  Mithril = 5,
};
ENGINE_NAMES(GameDropItemType, SoftCurrency, HardCurrency, Tokens, Blueprints, Mithril)

class GameDropItemData final : public GameCore::DropItems::DropItemData {
 public:
  static constexpr const char* kDropTag = "DropItem";

  GameDropItemData(GameDropItemType itemType, Engine::Vector3 globalPos, std::int32_t minItemCount,
                   std::int32_t maxItemCount)
      : DropItemData(kDropTag, globalPos),
        type(itemType),
        minItemsCount(minItemCount),
        maxItemsCount(maxItemCount) {}

  GameDropItemType Type() const { return type; }
  std::int32_t MinItemsCount() const override { return minItemsCount; }
  std::int32_t MaxItemsCount() const override { return maxItemsCount; }

 private:
  GameDropItemType type;
  std::int32_t minItemsCount;
  std::int32_t maxItemsCount;
};

}  // namespace Quenvale::Emberfield::Model
