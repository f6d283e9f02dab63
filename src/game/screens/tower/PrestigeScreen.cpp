#include "game/screens/tower/PrestigeScreen.h"

#include <algorithm>

#include "core/clock/TimeModule.h"
#include "game/model/IGameMediator.h"
#include "game/model/analytics/AnalyticsKey.h"
#include "game/model/battle/BattleManager.h"
#include "game/model/configuration/Configuration.h"
#include "game/model/configuration/CurrenciesViewConfig.h"
#include "game/model/currency/FormatExtensions.h"
#include "game/model/tower/TowerManager.h"
#include "game/screens/upgrades/Pay.h"
#include "navigation/router/RouterService.h"
#include "scene/ComponentType.h"

namespace Quenvale::Emberfield::UI::Tower {
namespace {

using Model::CurrencyType;

const Engine::ComponentType<PrestigeScreen> type;

}  // namespace

void PrestigeScreen::OnCreated() {
  gameData = &TheGame().Configuration().GameConfig().Data;
  takeButton->Clicked().Add(*this, [this](auto&) { OnTakeButtonClicked(); });
  doubleButton->Clicked().Add(*this, [this](auto&) { OnDoubleButtonClicked(); });
  TheGame().BattleManager().StageChanged.Add(*this, [this](std::int32_t) { UpdateView(); });
  const auto* currencies = TheGame().Configuration().GetViewConfig<Model::CurrenciesViewConfig>();
  item->InitPrestige(TheGame().CurrencyManager(), currencies->Get(CurrencyType::PrestigePoints));
}

// The tower screen never opens with it.
void PrestigeScreen::OnDisabled() {
  Object().SetActive(false);
}

void PrestigeScreen::UpdateView() {
  using namespace Model::FormatExtensions;
  stage->SetText(std::to_string(TheGame().BattleManager().StageNumber()));
  ingameTime->SetText(ToTimeFormat(GameCore::Features::Chronometer::TimeModule::TotalTime(), Texts()));
  doublePrice->SetText(ToBigNumberFormat(gameData->DoublePrestigeHardPrice));
  item->UpdatePrestigeView(CalculatePrestigeReward());
}

// For every stage before the present one, as far as the list goes: what lies beyond is worth nothing more.
double PrestigeScreen::CalculatePrestigeReward() const {
  const auto& stages = gameData->EnemyProgressionConfig.Progression;
  const auto completed =
      std::min<std::ptrdiff_t>(TheGame().BattleManager().StageNumber() - 1, std::ssize(stages));
  double points = 0;
  for (std::ptrdiff_t i = 0; i < completed; ++i) points += stages[static_cast<std::size_t>(i)].PrestigePoints;
  return points;
}

void PrestigeScreen::OnTakeButtonClicked() {
  TheGame().CurrencyManager().AddCurrency(CurrencyType::PrestigePoints, CalculatePrestigeReward());
  ResetStateStart();
}

void PrestigeScreen::OnDoubleButtonClicked() {
  const double price = gameData->DoublePrestigeHardPrice;
  if (!Pay(CurrencyType::Crystals, price, Model::Analytics::AnalyticsKey::doublePrestige)) return;
  TheGame().CurrencyManager().AddCurrency(CurrencyType::PrestigePoints, 2 * CalculatePrestigeReward());
  ResetStateStart();
}

void PrestigeScreen::ResetStateStart() {
  modalScreen->Close();
  TheGame().RouterService().Close(::Emberfield::Services::Router::RoutKeys::Tower::main);
  TheGame().TowerManager().StartReset();
}

void PrestigeScreen::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, takeButton, doubleButton, modalScreen, item, doublePrice, ingameTime, stage);
}

}  // namespace Quenvale::Emberfield::UI::Tower
