#pragma once

#include "game/model/IGameMediator.h"
#include "scene/Component.h"

namespace Quenvale::GameCore::Features::Localization {
class LocalizationFeature;
}
namespace Quenvale::Emberfield::Model {
class AchievementViewConfig;
class ColorViewConfig;
class CurrenciesViewConfig;
}  // namespace Quenvale::Emberfield::Model

namespace Quenvale::Emberfield::UI {

// A row of a screen. Its screen calls Init once, when it is first shown; until then there is nothing here.
class BaseItem : public Engine::Component {
 public:
  virtual void Init();

 protected:
  Model::IGameMediator* gameMediator = nullptr;
  const GameCore::Features::Localization::LocalizationFeature* Localization = nullptr;
  const Model::ColorViewConfig* colorViewConfig = nullptr;
  const Model::CurrenciesViewConfig* currenciesViewConfig = nullptr;
  const Model::AchievementViewConfig* achievementViewConfig = nullptr;
};

}  // namespace Quenvale::Emberfield::UI
