#pragma once

#include <cstdint>
#include <vector>

#include "scene/Component.h"
#include "scene/SceneObject.h"
#include "shelf/versus/ui/attack/VersusEventClanAdditionalController.h"
#include "widgets/Button.h"
#include "widgets/Image.h"
#include "widgets/Text.h"

namespace Quenvale::Clans {

// The button that buys energy, or says that there is none to buy.
class BuyEnergyButtonView final : public Engine::Component {
 public:
  void UpdateView(std::int32_t energyRestoreCount);

  void Describe(Engine::Fields& field) override;

 private:
  std::string restoreLocalizeKey;
  std::string noRestoreLocalizeKey;
  Engine::SpriteHandle restoreBackground;
  Engine::SpriteHandle noRestoreBackground;
  Engine::Ref<Engine::Image> background;
  Engine::Ref<Engine::Text> title;
};

// What all attack menus of the map share. It belongs to the map's page.
class VersusEventSubMenuContainer final : public Engine::Component {
 public:
  struct ClanRow {
    Engine::Ref<VersusEventClanAdditionalController> controller;
    std::int32_t place = 0;  // 1: for the clan with the most stars on the point

    void Describe(Engine::Fields& field) { ENGINE_FIELDS(field, controller, place); }
  };

  Engine::Ref<Engine::SceneObject> buttonsContainer;
  Engine::Ref<Engine::Button> startBattleButton;
  Engine::Ref<Engine::Button> buyEnergyButton;
  Engine::Ref<BuyEnergyButtonView> buyEnergyButtonView;
  Engine::Ref<Engine::SceneObject> startBattleActiveContainer;    // shown if the player can fight
  Engine::Ref<Engine::SceneObject> startBattleInactiveContainer;  // shown if he can't
  Engine::Ref<Engine::Button> blockButton;                        // covers the map while a menu is expanded
  Engine::Ref<Engine::Text> restrictText;                         // why he can't fight
  Engine::Ref<Engine::Text> energyText;
  Engine::Ref<Engine::Text> attackButtonEnergyText;
  Engine::Ref<Engine::Text> energyTimerText;
  std::vector<ClanRow> clanSpawnedList;
  Engine::Ref<Engine::SceneObject> clanListParent;
  Engine::OptionalRef<Engine::SceneObject> safeAreaShadow;

  void Describe(Engine::Fields& field) override;
};

}  // namespace Quenvale::Clans
