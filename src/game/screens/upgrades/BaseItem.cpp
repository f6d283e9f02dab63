#include "game/screens/upgrades/BaseItem.h"

#include "game/model/configuration/AchievementViewConfig.h"
#include "game/model/configuration/ColorViewConfig.h"
#include "game/model/configuration/Configuration.h"
#include "game/model/configuration/CurrenciesViewConfig.h"

namespace Quenvale::Emberfield::UI {

void BaseItem::Init() {
  const Model::Configuration& configuration = TheGame().Configuration();
  colorViewConfig = configuration.GetViewConfig<Model::ColorViewConfig>();
  currenciesViewConfig = configuration.GetViewConfig<Model::CurrenciesViewConfig>();
  achievementViewConfig = configuration.GetViewConfig<Model::AchievementViewConfig>();
}

}  // namespace Quenvale::Emberfield::UI
