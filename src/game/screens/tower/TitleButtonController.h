#pragma once

#include "game/input/InputHandler.h"
#include "game/screens/tower/CurrenciesContainer.h"
#include "game/screens/widgets/Counter.h"

namespace Quenvale::Emberfield::Model {
class ColorViewConfig;
}

namespace Quenvale::Emberfield::UI::Tower {

// Switches between the two pages of the tower screen, and tells what can be bought on each.
class TitleButtonController final : public Engine::Component {
 public:
  void OnTowerButtonClicked() { Show(tower, module); }
  void OnModulesButtonClicked() { Show(module, tower); }
  void CheckCounters();

  void Describe(Engine::Fields& field) override;

 protected:
  void OnCreated() override;
  // Opens the tower's page, or the modules' page if it has something to buy and no advice leads to the
  // tower's.
  void OnEnabled() override;
  void OnDisabled() override;

 private:
  struct Page {
    Engine::Ref<InputHandler> button;
    Engine::Ref<Engine::Image> buttonSprite;
    Engine::Ref<Engine::Text> buttonText;
    Engine::Ref<Utils::Counter> counter;
    std::vector<Model::CurrencyType> currencyTypes;
    Engine::Ref<Engine::SceneObject> screen;
  };
  bool IsTowerPageAdvised() const;
  void Show(const Page& selected, const Page& other);
  static void ShowCount(const Page& page, int count);

  Page tower;
  Page module;
  Engine::SpriteHandle activeState;
  Engine::SpriteHandle inactiveState;
  Engine::Ref<CurrenciesContainer> currenciesContainer;
  const Model::ColorViewConfig* colorViewConfig = nullptr;
};

}  // namespace Quenvale::Emberfield::UI::Tower
