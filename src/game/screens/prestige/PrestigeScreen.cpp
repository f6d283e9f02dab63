#include "game/screens/prestige/PrestigeScreen.h"

#include <algorithm>
#include <cmath>

#include "core/clock/TimeModule.h"
#include "core/host/QVGC.h"
#include "game/model/battle/BattleManager.h"
#include "game/model/configuration/Configuration.h"
#include "game/model/configuration/CurrenciesViewConfig.h"
#include "game/model/currency/FormatExtensions.h"
#include "game/model/tower/TowerManager.h"
#include "game/screens/shell/GameOnScreen.h"
#include "navigation/router/RouterService.h"
#include "scene/ComponentType.h"
#include "ui/localization/LocalizationFeature.h"

namespace Quenvale::Emberfield::UI::Tower {
namespace {

using Model::CurrencyType;

const Engine::ComponentType<PrestigeScreen> type;

}  // namespace

void PrestigeScreen::OnCreated() {
  gameMediator = &GameOnScreen();
  gameData = &gameMediator->Configuration().GameConfig().Data;
  takeButton->Clicked().Add(*this, [this](auto&) { OnTakeButtonClicked(); });
  doubleButton->Clicked().Add(*this, [this](auto&) { OnDoubleButtonClicked(); });
  for (const auto& button : {takeButton, doubleButton}) button->SoundHandler().Init(*gameMediator, false);
  gameMediator->BattleManager().StageChanged.Add(*this, [this](std::int32_t) { UpdateView(); });
  gameMediator->TowerManager().OnResetState.Add(*this, [this] { modalScreen->Close(); });
  const auto* currencies = gameMediator->Configuration().GetViewConfig<Model::CurrenciesViewConfig>();
  item->InitPrestige(gameMediator->CurrencyManager(), currencies->Get(CurrencyType::PrestigePoints));
}

// The tower screen never opens with it.
void PrestigeScreen::OnDisabled() {
  Object().SetActive(false);
}

void PrestigeScreen::UpdateView() {
  using namespace Model::FormatExtensions;
  const auto* localization =
      GameCore::QVGC::Features()->FindFeature<GameCore::Features::Localization::LocalizationFeature>();
  stage->SetText(std::to_string(gameMediator->BattleManager().StageNumber()));
  ingameTime->SetText(ToTimeFormat(GameCore::Features::Chronometer::TimeModule::TotalTime(), *localization));
  doublePrice->SetText(ToBigNumberFormat(gameData->DoublePrestigeHardPrice));
  item->UpdatePrestigeView(std::floor(CalculatePrestigeReward()));  // as it is paid
}

// For every stage before the present one, as far as the list goes: what lies beyond is worth nothing more.
double PrestigeScreen::CalculatePrestigeReward() const {
  const auto& stages = gameData->EnemyProgressionConfig.Progression;
  const auto completed =
      std::min<std::ptrdiff_t>(gameMediator->BattleManager().StageNumber() - 1, std::ssize(stages));
  double points = 0;
  for (std::ptrdiff_t i = 0; i < completed; ++i) points += stages[static_cast<std::size_t>(i)].PrestigePoints;
  return points;
}

void PrestigeScreen::OnTakeButtonClicked() {
  ResetStateStart(false);
}

void PrestigeScreen::OnDoubleButtonClicked() {
  const double price = gameData->DoublePrestigeHardPrice;
  if (gameMediator->CurrencyManager().HasEnoughCurrency(CurrencyType::Crystals, price)) ResetStateStart(true);
}

void PrestigeScreen::ResetStateStart(bool isDoubled) {
  if (!gameMediator->TowerManager().StartReset({CalculatePrestigeReward(), isDoubled})) return;
  modalScreen->Close();
  gameMediator->RouterService().Close(::Emberfield::Services::Router::RoutKeys::Tower::main);
}

void PrestigeScreen::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, takeButton, doubleButton, modalScreen, item, doublePrice, ingameTime, stage);
}

}  // namespace Quenvale::Emberfield::UI::Tower
