#include "game/screens/battle/CurrenciesContainerNN.h"

#include <algorithm>

#include "core/drops/DropItemSystemFeature.h"
#include "core/host/QVGC.h"
#include "game/model/IGameMediator.h"
#include "game/model/currency/CurrencyManager.h"
#include "motion/Motion.h"
#include "scene/ComponentType.h"

namespace Quenvale::Emberfield::UI::Battle {

using Model::CurrencyType;

namespace {

const Engine::ComponentType<CurrenciesContainerNN> currenciesContainerNNType;

constexpr float kCoinFlight = 1;

}  // namespace

void CurrenciesContainerNN::OnStart() {
  auto* drops = GameCore::QVGC::Features()->FindFeature<GameCore::DropItems::DropItemSystemFeature>();
  if (drops) drops->UpdateSystems();

  auto& gameMediator = TheGame();
  currencyManager = &gameMediator.CurrencyManager();
  smoothCountText.emplace(*goldText, gameMediator.TimeManager());
  currencyManager->CurrencyAmountChanged.Add(*this, &CurrenciesContainerNN::OnCurrencyChanged);
  ShowGold(true);
}

void CurrenciesContainerNN::OnCurrencyChanged(CurrencyType type) {
  if (type != CurrencyType::Gold) return;
  const double earned =
      currencyManager->GetCurrencyAmount(type) - currencyManager->GetPreviousCurrencyAmount(type);
  if (earned <= 0) return ShowGold(true);
  flying += earned;
  Engine::After(*this, kCoinFlight, [this, earned] {
    flying -= earned;
    ShowGold(false);
  });
}

void CurrenciesContainerNN::ShowGold(bool force) {
  const double gold = currencyManager->GetCurrencyAmount(CurrencyType::Gold);
  smoothCountText->SetValue(std::max(gold - flying, 0.0), force);
}

}  // namespace Quenvale::Emberfield::UI::Battle
