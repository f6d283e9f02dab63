/*
 * Shows what a prestige would pay at the current stage and starts the reset, plain or doubled.
 * Both buttons end in ResetStateStart, the doubled one by way of an affordability check and a
 * question to the player. The reward is worked out afresh for the display, for the question and
 * for the reset itself, so it follows the stage. A reset that starts closes the dialog and the
 * tower screen.
 */
#include "game/screens/tower/PrestigeScreen.h"

#include <algorithm>
#include <cmath>

#include "core/clock/TimeModule.h"
#include "game/model/IGameMediator.h"
#include "game/model/amulet/AmuletManager.h"
#include "game/model/battle/BattleManager.h"
#include "game/model/configuration/Configuration.h"
#include "game/model/configuration/CurrenciesViewConfig.h"
#include "game/model/currency/CurrencyManager.h"
#include "game/model/currency/FormatExtensions.h"
#include "game/model/offline/OfflineFarmManager.h"
#include "game/model/tower/TowerManager.h"
#include "game/screens/upgrades/FromTo.h"
#include "game/screens/upgrades/Pay.h"
#include "game/screens/widgets/CurrencyName.h"
#include "navigation/router/RouterService.h"
#include "scene/ComponentType.h"
#include "text/Format.h"

namespace Quenvale::Emberfield::UI::Tower {
namespace {

using Model::CurrencyType;

const Engine::ComponentType<PrestigeScreen> prestigeScreenType;

}  // namespace

void PrestigeScreen::OnCreated() {
  // UpdateView and the reward read this pointer without a check, so it is set first.
  gameData = &TheGame().Configuration().GameConfig().Data;
  takeButton->Clicked().Add(*this, [this](auto&) { OnTakeButtonClicked(); });
  doubleButton->Clicked().Add(*this, [this](auto&) { OnDoubleButtonClicked(); });
  TheGame().BattleManager().StageChanged.Add(*this, [this](std::int32_t) { UpdateView(); });
  TheGame().TowerManager().OnResetState.Add(*this, [this] { modalScreen->Close(); });
  const auto* currencies = TheGame().Configuration().GetViewConfig<Model::CurrenciesViewConfig>();
  item->InitPrestige(TheGame().CurrencyManager(), currencies->Get(CurrencyType::PrestigePoints));
}

void PrestigeScreen::UpdateView() {
  using namespace Model::FormatExtensions;
  stage->SetText(std::to_string(TheGame().BattleManager().StageNumber()));
  ingameTime->SetText(ToTimeFormat(GameCore::Features::Chronometer::TimeModule::TotalTime(), Texts()));
  doublePrice->Show(CurrencyType::Crystals, gameData->DoublePrestigeHardPrice);
  const std::int32_t stones = TheGame().AmuletManager().BurningStones();
  // The text below is filled even with 0 stones, but its object is then hidden.
  burning->Object().SetActive(stones > 0);
  burning->SetText(Engine::Format(Texts().Get("PRESTIGE_BURNING"), stones));
  const double gold = TheGame().OfflineFarmManager().GoldOfAbsence();
  night->SetText(Engine::Format(Texts().Get("PRESTIGE_STAY"), ToBigNumberFormat(gold)));
  item->UpdatePrestigeView(std::floor(CalculatePrestigeReward()));  // as it is paid
}

// Stages beyond the end of the list pay nothing.
double PrestigeScreen::CalculatePrestigeReward() const {
  const auto& stages = gameData->EnemyProgressionConfig.Progression;
  // The current stage isn't completed yet, hence the - 1: stage 1 pays for none. With 4 stages in
  // the list, stage 6 gives min(5, 4) = 4, which keeps the index in range.
  const auto completed =
      std::min<std::ptrdiff_t>(TheGame().BattleManager().StageNumber() - 1, std::ssize(stages));
  double points = 0;
  for (std::ptrdiff_t i = 0; i < completed; ++i) points += stages[static_cast<std::size_t>(i)].PrestigePoints;
  return points;
}

void PrestigeScreen::OnTakeButtonClicked() {
  ResetStateStart(false);
}

// The reset takes the crystals, so a player who leaves before it loses nothing.
void PrestigeScreen::OnDoubleButtonClicked() {
  using Model::FormatExtensions::ToBigNumberFormat;
  const double price = gameData->DoublePrestigeHardPrice;
  // Without enough crystals the press ends here, before the question.
  if (!CanPay(CurrencyType::Crystals, price)) return;
  const double points = CalculatePrestigeReward();
  const auto* currencies = TheGame().Configuration().GetViewConfig<Model::CurrenciesViewConfig>();
  // The doubling comes before the rounding: 2.5 points show as 2 and 5, not 2 and 4.
  const std::string gain =
      FromTo(ToBigNumberFormat(std::floor(points)), ToBigNumberFormat(std::floor(2 * points)));
  // The doubled reset is started by this callback and not by the press itself.
  crystalsQuestion->Ask({currencies->Get(CurrencyType::PrestigePoints).bigIcon,
                         InCapitals(NameOf(CurrencyType::PrestigePoints)) + ": " + gain},
                        price, [this] { ResetStateStart(true); });
}

void PrestigeScreen::ResetStateStart(bool isDoubled) {
  // The plain reward and the flag go in separately; the doubling isn't done here. If StartReset
  // returns false, this method closes neither screen.
  if (!TheGame().TowerManager().StartReset({CalculatePrestigeReward(), isDoubled})) return;
  modalScreen->Close();
  TheGame().RouterService().Close(::Emberfield::Services::Router::RoutKeys::Tower::main);
}

void PrestigeScreen::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, takeButton, doubleButton, modalScreen, item, doublePrice, crystalsQuestion, ingameTime,
                stage, burning, night);
}

}  // namespace Quenvale::Emberfield::UI::Tower
