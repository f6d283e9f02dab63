#pragma once

#include <vector>

#include "game/model/configuration/ModulesConfig.h"
#include "game/screens/modules/AlertButton.h"
#include "game/screens/upgrades/SliderController.h"
#include "scene/Template.h"

namespace Quenvale::Emberfield::Model {
class ColorViewConfig;
}

namespace Quenvale::Emberfield::UI::Tower {

// Shows what the next level of a module brings, and sells it.
class BuyAlert final : public Engine::Component {
 public:
  Engine::Event<> OnClose;

  // At each opening. Whoever calls it shows the dialog.
  void Init(const Model::ModuleData& newModuleData, const Model::ModuleSaveData& newModuleSaveData,
            std::int32_t additionalLevel);
  void Close();

  void Describe(Engine::Fields& field) override;

 protected:
  void OnDisabled() override;  // also with its screen, or by the back key

 private:
  void ClearButtons();
  void ShowTexts();
  void ShowCurrency(double price);
  void ShowOwned(std::int32_t additionalLevel);
  void ShowNew();
  void AddButton(double price, Model::CurrencyType currency, bool isAds);
  std::string Get(const std::string& key) const;  // in capitals
  std::string Passive(std::int32_t level) const;

  Engine::Ref<Engine::Text> screenTitle, title, desc, currencyCount;
  Engine::Ref<Engine::Text> damage, passive, level;
  Engine::Ref<Engine::Text> damageNumeric, passiveNumeric, levelNumeric;
  Engine::Ref<Engine::Image> art, currencyArt;
  Engine::Ref<InputHandler> backButton;
  Engine::Template buyButton;
  Engine::Ref<Engine::SceneObject> layout;  // of the dialog
  Engine::Ref<Engine::SceneObject> buttonLayout;
  SliderController slider;

  Model::IGameMediator* gameMediator = nullptr;
  const Model::ColorViewConfig* colorViewConfig = nullptr;
  const Model::ModuleData* moduleData = nullptr;
  const Model::ModuleSaveData* moduleSaveData = nullptr;
  std::vector<Engine::Ref<AlertButton>> alertButtons;  // of this opening
  Engine::Subscription backClicks;
};

}  // namespace Quenvale::Emberfield::UI::Tower
