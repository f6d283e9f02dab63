#pragma once

#include "game/input/InputHandler.h"
#include "game/model/currency/CurrencyAmount.h"
#include "persistence/debug/DebugModeController.h"
#include "widgets/Dropdown.h"
#include "widgets/TextInput.h"

namespace Quenvale::Emberfield::UI::Debug {

// Lets testers change the running game, and with it their save.
class DebugScreenController final : public GameCore::Features::DebugMode::DebugModeController {
 public:
  void Inject(const std::map<std::string, std::string>& debugModeData) override;

  void Describe(Engine::Fields& field) override;

 private:
  void InitTakeBooster();
  void InitSpawnEnemy();
  void InitEvolveUnit();
  void InitAddCurrency();
  void InitShowStatistic();
  void InitGetAllCurrency();
  void InitAllRelics();
  void InitSpawnFlyingBonus();
  void InitGetAllArtefacts();
  void InitVisableAllDamage();
  void InitAds();

  void OnTakeBoosterButtonClicked();
  void OnSpawnEnemyButtonClicked();
  void UpdateEvolutions(const std::string& unitId);
  void EvolveUnit();
  void OnAddCurrencyButtonClicked();
  void OnShowStatistic();
  void AddEachCurrency(Model::CurrencyAmount amount);
  void SwitchAllDamage();
  void OnClick(const Engine::Ref<InputHandler>& button, std::function<void()> action);

  Engine::Ref<Engine::Dropdown> takeBoosterDropDown;
  Engine::Ref<InputHandler> takeBoosterButton;
  Engine::Ref<Engine::TextInput> spawnEnemyInputField;
  Engine::Ref<InputHandler> spawnEnemyButton;
  Engine::Ref<Engine::TextInput> evolveUnitInputField;
  Engine::Ref<Engine::Dropdown> evolveUnitDropdown;
  Engine::Ref<InputHandler> evolveUnitButton;
  Engine::Ref<Engine::TextInput> addCurrencyInputField;
  Engine::Ref<Engine::Dropdown> addCurrencyDropdown;
  Engine::Ref<InputHandler> addCurrencyButton;
  Engine::Ref<Engine::TextInput> currencyAmmount;
  Engine::Ref<InputHandler> allCurrencyButton;
  Engine::Ref<InputHandler> allCurrencyMuchButton;
  Engine::Ref<InputHandler> statisticButton;
  Engine::Ref<InputHandler> allRelicsButton;
  Engine::Ref<InputHandler> spawnFlyingBonus;
  Engine::Ref<InputHandler> getAllArtefacts;
  Engine::Ref<InputHandler> visableAllDamage;
};

}  // namespace Quenvale::Emberfield::UI::Debug
