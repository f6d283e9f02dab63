#include "game/screens/relics/RelicUpgrade.h"

#include "game/model/analytics/AnalyticsKey.h"
#include "game/model/relics/RelicsManager.h"

namespace Quenvale::Emberfield::UI::Relics {

void RelicUpgrade::Init(std::int32_t relicId) {
  Choose(relicId);
  BaseUpgradeItem::Init();
  TheGame().RelicsManager().RelicUpgraded.Add(*this, [this](std::int32_t id) {
    if (id == relic->Id) UpdateView();
  });
}

void RelicUpgrade::Choose(std::int32_t relicId) {
  relic = TheGame().RelicsManager().Get(relicId);
  relicData = &TheGame().RelicsManager().Config().Get(relicId);
}

double RelicUpgrade::PriceOf(std::int32_t) const {
  return TheGame().RelicsManager().GetUpgradePrice(*relicData, Level());
}

const char* RelicUpgrade::Purpose() const {
  return Model::Analytics::AnalyticsKey::levelUpRelic;
}

void RelicUpgrade::Upgrade(std::int32_t) {
  TheGame().RelicsManager().UpgradeRelic(relic->Id);
}

}  // namespace Quenvale::Emberfield::UI::Relics
