#pragma once

#include "game/model/configuration/RelicsConfig.h"
#include "game/model/saving/RelicsState.h"
#include "game/screens/upgrades/BaseUpgradeItem.h"
#include "game/screens/upgrades/FromTo.h"

namespace Quenvale::Emberfield::UI::Relics {

// Sells levels of one relic for prestige points: what its row and its panel have in common.
class RelicUpgrade : public BaseUpgradeItem {
 public:
  using BaseUpgradeItem::Init;
  void Init(std::int32_t relicId);

 protected:
  void Choose(std::int32_t relicId);
  std::string Title() const { return InCapitals("Relics/" + relicData->titleKey); }
  // The text for the present level and, unless that is the last one, for the next.
  template <class TextAtLevel>
  std::string NowAndNext(TextAtLevel textAtLevel) const {
    const std::string now = textAtLevel(Level());
    return IsLastLevel() ? now : FromTo(now, textAtLevel(Level() + 1));
  }

  std::int32_t Level() const override { return relic->Level; }
  double PriceOf(std::int32_t levels) const override;
  Model::CurrencyType Currency() const override { return Model::CurrencyType::PrestigePoints; }
  const char* Purpose() const override;
  void Upgrade(std::int32_t levels) override;
  std::int32_t LastLevel() const override { return relicData->LastLevel(); }

  const Model::RelicData* relicData = nullptr;

 private:
  const Model::RelicSaveData* relic = nullptr;
};

}  // namespace Quenvale::Emberfield::UI::Relics
