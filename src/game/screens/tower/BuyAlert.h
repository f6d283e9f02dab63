#pragma once

#include <vector>

#include "game/model/configuration/ModulesConfig.h"
#include "game/screens/forge/SpendHardConfirmPanel.h"
#include "game/screens/tower/AlertButton.h"
#include "game/screens/upgrades/SliderController.h"
#include "scene/Template.h"

namespace Quenvale::Emberfield::Model {
class ColorViewConfig;
}

namespace Quenvale::Emberfield::UI::Tower {

// Shows what the next level of a module brings, and sells it.
class BuyAlert final : public View {
 public:
  Engine::Event<> OnClose;

  // Opens the dialog.
  void Init(const Model::ModuleData& newModuleData, const Model::ModuleSaveData& newModuleSaveData,
            std::int32_t newAdditionalLevel);
  void Close();
  void FadeOut();  // after a purchase: the second of two quick presses must not reach the list below
  void AskForCrystals(double price, std::string purpose, GameCore::Block<> onPaid);

  void Describe(Engine::Fields& field) override;

 protected:
  void OnCreated() override;
  void OnDisabled() override { ClearButtons(); }
  void UpdateView() override;

 private:
  void ClearButtons();
  void ShowTexts(double price);
  void ShowScreenTitle(double price);
  void ShowCurrency(double price);
  void ShowValues();  // now, and after the purchase
  void ShowSecondAbility(std::int32_t current, std::int32_t next);
  void AddButtons(double price);
  void AddButton(double price, Model::CurrencyType currency, bool isAds);
  std::string Gain(const Model::AbilityData& ability, std::int32_t level) const;

  Engine::Ref<Engine::Text> screenTitle, title, desc;
  Engine::Ref<Engine::Text> damage, passive, level;
  Engine::Ref<Engine::Text> damageNumeric, passiveNumeric, levelNumeric;
  Engine::Ref<Engine::SceneObject> second;  // the second ability, if the module has two
  Engine::Ref<Engine::Text> secondName, secondNumeric;
  Engine::Ref<Engine::Image> art, currencyArt;
  Engine::Ref<InputHandler> backButton;
  Engine::Template buyButton;
  Engine::Ref<Engine::SceneObject> layout;  // of the dialog
  Engine::Ref<Engine::SceneObject> buttonLayout;
  SliderController slider;
  Engine::Ref<Forge::SpendHardConfirmPanel> crystalsQuestion;

  const Model::ColorViewConfig* colorViewConfig = nullptr;
  const Model::ModuleData* moduleData = nullptr;
  const Model::ModuleSaveData* moduleSaveData = nullptr;
  std::int32_t additionalLevel = 0;
  std::vector<Engine::Ref<AlertButton>> alertButtons;
};

}  // namespace Quenvale::Emberfield::UI::Tower
