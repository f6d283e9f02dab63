#include "game/screens/debug/DebugScreenController.h"

#include <fmt/format.h>

#include "core/results/Logger.h"
#include "entities/World.h"
#include "game/battle/components/Damages.h"
#include "game/battle/components/FlyingBonuses.h"
#include "game/model/IGameMediator.h"
#include "game/model/ads/AdsManager.h"
#include "game/model/artefacts/ArtefactsManager.h"
#include "game/model/battle/BattleManager.h"
#include "game/model/boosters/BoostersManager.h"
#include "game/model/configuration/Configuration.h"
#include "game/model/configuration/FirstWith.h"
#include "game/model/configuration/UnitsConfig.h"
#include "game/model/currency/CurrencyManager.h"
#include "game/model/relics/RelicsManager.h"
#include "game/model/statistics/StatisticManager.h"
#include "game/model/tower/TowerManager.h"
#include "persistence/debug/DebugEntry.h"
#include "scene/ComponentType.h"
#include "text/Numbers.h"

namespace Quenvale::Emberfield::UI::Debug {
namespace {

using Model::CurrencyType;
namespace Logger = GameCore::Logger;

constexpr std::string_view kDebugScreenControllerTag = "Debug panel";
constexpr double kMuch = 1e30;

const Engine::ComponentType<DebugScreenController> debugScreenControllerType;

// Many features open with the first prestige, which takes hours.
const GameCore::Features::DebugMode::DebugEntry prestigeEntry("prestige", [] {
  TheGame().TowerManager().OnStartPrestigeEffect.Raise();
  GameCore::Features::DebugMode::TellResult("A prestige, without stars");
});

std::string ChosenIn(const Engine::Dropdown& dropdown) {
  return dropdown.Options().at(static_cast<std::size_t>(dropdown.Value())).text;
}

}  // namespace

void DebugScreenController::Inject(const std::map<std::string, std::string>&) {
  InitTakeBooster();
  InitSpawnEnemy();
  InitEvolveUnit();
  InitAddCurrency();
  InitShowStatistic();
  InitGetAllCurrency();
  InitAllRelics();
  InitSpawnFlyingBonus();
  InitGetAllArtefacts();
  InitVisableAllDamage();
  InitAds();
}

void DebugScreenController::OnClick(const Engine::Ref<InputHandler>& button, std::function<void()> action) {
  button->Clicked().Add(*this, [action = std::move(action)](auto&) { action(); });
}

void DebugScreenController::InitTakeBooster() {
  std::vector<Engine::Dropdown::Option> options;
  for (const auto& booster : TheGame().Configuration().GetConfig<Model::BoostersConfig>()->Boosters()) {
    options.push_back({Engine::NameOf(booster.type), {}});
  }
  takeBoosterDropDown->SetOptions(std::move(options));
  OnClick(takeBoosterButton, [this] { OnTakeBoosterButtonClicked(); });
}

void DebugScreenController::OnTakeBoosterButtonClicked() {
  const auto booster = Engine::FromName<Model::BoosterType>(ChosenIn(*takeBoosterDropDown));
  TheGame().BoostersManager().ApplyBooster(booster.value());
}

void DebugScreenController::InitSpawnEnemy() {
  OnClick(spawnEnemyButton, [this] { OnSpawnEnemyButtonClicked(); });
}

void DebugScreenController::OnSpawnEnemyButtonClicked() {
  const auto id = Engine::ParseInt(spawnEnemyInputField->GetText());
  if (!id || TheGame().BattleManager().CallEnemy(*id)) return;
  Logger::Error(kDebugScreenControllerTag, fmt::format("enemy with id {} not found!", *id));
}

void DebugScreenController::InitEvolveUnit() {
  evolveUnitInputField->ValueChanged.Add(*this, &DebugScreenController::UpdateEvolutions);
  OnClick(evolveUnitButton, [this] { EvolveUnit(); });
}

void DebugScreenController::UpdateEvolutions(const std::string& unitId) {
  const auto id = Engine::ParseInt(unitId);
  if (!id) return;
  std::vector<Engine::Dropdown::Option> options;
  for (const std::int32_t evolution : TheGame().TowerManager().GetUnitData(*id).evolutions) {
    options.push_back({std::to_string(evolution), {}});
  }
  evolveUnitDropdown->SetOptions(std::move(options));
}

void DebugScreenController::EvolveUnit() {
  const auto slot = Engine::ParseInt(evolveUnitInputField->GetText());
  if (!slot) return;
  auto& units = TheGame().TowerManager().Units();
  auto* unit = Model::FindFirstWith(units, &Model::TowerUnitSaveData::SlotId, *slot);
  if (!unit)
    return Logger::Error(kDebugScreenControllerTag, fmt::format("unit with id {} not found!", *slot));
  unit->Level = 1;
}

void DebugScreenController::InitAddCurrency() {
  std::vector<Engine::Dropdown::Option> options;
  for (const CurrencyType currency : Engine::AllOf<CurrencyType>()) {
    options.push_back({Engine::NameOf(currency), {}});
  }
  addCurrencyDropdown->SetOptions(std::move(options));
  OnClick(addCurrencyButton, [this] { OnAddCurrencyButtonClicked(); });
}

void DebugScreenController::OnAddCurrencyButtonClicked() {
  const auto amount = Engine::ParseDouble(addCurrencyInputField->GetText());
  const auto currency = Engine::FromName<CurrencyType>(ChosenIn(*addCurrencyDropdown));
  if (amount) TheGame().CurrencyManager().AddCurrency(currency.value(), *amount);
}

void DebugScreenController::InitShowStatistic() {
  OnClick(statisticButton, [this] { OnShowStatistic(); });
}

void DebugScreenController::OnShowStatistic() {
  Model::StatisticManager::ForEachAchievementType([](Model::AchievementType achievement) {
    const double count = TheGame().StatisticManager().GetAhievementData(achievement);
    Logger::Log(kDebugScreenControllerTag, Engine::NameOf(achievement) + ' ' + Engine::NumberText(count));
  });
}

void DebugScreenController::InitGetAllCurrency() {
  OnClick(allCurrencyButton, [this] {
    if (const auto amount = Engine::ParseDouble(currencyAmmount->GetText())) AddEachCurrency(*amount);
  });
  OnClick(allCurrencyMuchButton, [this] { AddEachCurrency(kMuch); });
}

void DebugScreenController::AddEachCurrency(Model::CurrencyAmount amount) {
  for (const CurrencyType currency : Engine::AllOf<CurrencyType>()) {
    TheGame().CurrencyManager().AddCurrency(currency, amount);
  }
}

void DebugScreenController::InitAllRelics() {
  OnClick(allRelicsButton, [] { TheGame().RelicsManager().UpgradeAllRelics(); });
}

void DebugScreenController::InitSpawnFlyingBonus() {
  OnClick(spawnFlyingBonus, [] {
    Engine::World* world = TheGame().BattleManager().World();
    if (!world) return;
    for (const Engine::Entity timer : world->Filter<ECS::FlyingBonusTimer>()) {
      world->Get<ECS::FlyingBonusTimer>(timer).Time = 0;
    }
  });
}

void DebugScreenController::InitGetAllArtefacts() {
  OnClick(getAllArtefacts, [] { TheGame().ArtefactsManager().UpgradeAllArtefacts(); });
}

void DebugScreenController::InitVisableAllDamage() {
  OnClick(visableAllDamage, [this] { SwitchAllDamage(); });
}

void DebugScreenController::SwitchAllDamage() {
  Engine::World* world = TheGame().BattleManager().World();
  if (!world) return;
  bool wasOn = false;
  for (const Engine::Entity marker : world->Filter<ECS::AllDamageVisable>()) {
    world->Delete(marker);
    wasOn = true;
  }
  if (!wasOn) world->Create(ECS::AllDamageVisable{});
}

// Opening the panel switches ads off if one is available, else on.
void DebugScreenController::InitAds() {
  auto& ads = TheGame().AdsManager();
  ads.ChangeAdsAvailable(!ads.AdsAvailable());
}

void DebugScreenController::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, takeBoosterDropDown, takeBoosterButton, spawnEnemyInputField, spawnEnemyButton,
                evolveUnitInputField, evolveUnitDropdown, evolveUnitButton, addCurrencyInputField,
                addCurrencyDropdown, addCurrencyButton, currencyAmmount, allCurrencyButton,
                allCurrencyMuchButton, statisticButton, allRelicsButton, spawnFlyingBonus, getAllArtefacts,
                visableAllDamage);
}

}  // namespace Quenvale::Emberfield::UI::Debug
