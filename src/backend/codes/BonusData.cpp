#include "backend/codes/BonusData.h"

namespace Quenvale::GameCore {

BonusData::BonusData(std::int64_t currency, const std::string& key, const Engine::Json& node,
                     bool hasOtherStuff)
    : Currency(currency), HasOtherStuff(hasOtherStuff) {
  auto container = std::make_shared<RewardDataContainer>();
  if (!key.empty() && !node.IsNothing()) container->Add(key, node);
  DataContainer = std::move(container);
}

BonusData operator+(const BonusData& first, const BonusData& second) {
  const auto merged = std::make_shared<RewardDataContainer>();
  for (const auto& container : {first.DataContainer, second.DataContainer}) {
    if (container) merged->Add(*container);
  }
  const bool hasContainer = first.DataContainer || second.DataContainer;
  return {first.Currency + second.Currency, hasContainer ? merged : nullptr,
          first.HasOtherStuff || second.HasOtherStuff};
}

}  // namespace Quenvale::GameCore
