#include "game/screens/hud/CurrenciesContainerNN.h"

#include "core/drops/DropItemSystemFeature.h"
#include "core/host/QVGC.h"
#include "game/model/IGameMediator.h"
#include "game/model/currency/CurrencyManager.h"
#include "motion/Motion.h"
#include "scene/ComponentType.h"

namespace Quenvale::Emberfield::UI::Battle {

using Model::CurrencyType;

namespace {

const Engine::ComponentType<CurrenciesContainerNN> type;

constexpr float kFlightTime = 1;

}  // namespace

void CurrenciesContainerNN::OnStart() {
  auto* drops = GameCore::QVGC::Features()->FindFeature<GameCore::DropItems::DropItemSystemFeature>();
  if (drops) drops->UpdateSystems();

  auto& gameMediator = TheGame();
  currencyManager = &gameMediator.CurrencyManager();
  smoothCountText.emplace(*goldText, gameMediator.TimeManager());
  currencyManager->CurrencyAmountChanged.Add(*this, &CurrenciesContainerNN::OnCurrencyChanged);
  smoothCountText->SetValue(currencyManager->GetCurrencyAmount(CurrencyType::Gold), true);
}

void CurrenciesContainerNN::OnCurrencyChanged(CurrencyType type) {
  if (type != CurrencyType::Gold) return;
  smoothCountText->SetValue(currencyManager->GetPreviousCurrencyAmount(type), true);
  Engine::After(*this, kFlightTime,
                [this, type] { smoothCountText->SetValue(currencyManager->GetCurrencyAmount(type), false); });
}

}  // namespace Quenvale::Emberfield::UI::Battle
