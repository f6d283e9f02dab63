#include "game/screens/upgrades/BaseItem.h"

#include "core/host/QVGC.h"
#include "game/model/IGameMediator.h"
#include "game/model/configuration/AchievementViewConfig.h"
#include "game/model/configuration/ColorViewConfig.h"
#include "game/model/configuration/Configuration.h"
#include "game/model/configuration/CurrenciesViewConfig.h"
#include "ui/localization/LocalizationFeature.h"

namespace Quenvale::Emberfield::UI {

void BaseItem::Init() {
  gameMediator = &TheGame();
  Localization =
      GameCore::QVGC::Features()->FindFeature<GameCore::Features::Localization::LocalizationFeature>();
  const Model::Configuration& configuration = gameMediator->Configuration();
  colorViewConfig = configuration.GetViewConfig<Model::ColorViewConfig>();
  currenciesViewConfig = configuration.GetViewConfig<Model::CurrenciesViewConfig>();
  achievementViewConfig = configuration.GetViewConfig<Model::AchievementViewConfig>();
}

}  // namespace Quenvale::Emberfield::UI
