#include "game/screens/battle/CurrenciesContainerNN.h"

#include <algorithm>
#include <utility>

#include "core/drops/DropItemSystemFeature.h"
#include "core/host/QVGC.h"
#include "game/model/IGameMediator.h"
#include "game/model/currency/CurrencyManager.h"
#include "game/model/offline/OfflineFarmManager.h"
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
  smoothCountText.emplace(*goldText, gameMediator.TimeManager());
  gameMediator.CurrencyManager().CurrencyAmountChanged.Add(*this, [this](CurrencyType type) {
    if (type == CurrencyType::Gold) FollowGold();
  });
  gameMediator.OfflineFarmManager().Taken.Add(*this, [this] { FollowGold(); });
  gold = TakenGold();
  ShowGold(true);
}

double CurrenciesContainerNN::TakenGold() const {
  const double all = TheGame().CurrencyManager().GetCurrencyAmount(CurrencyType::Gold);
  return std::max(all - TheGame().OfflineFarmManager().UntakenGold(), 0.0);
}

void CurrenciesContainerNN::FollowGold() {
  const double before = std::exchange(gold, TakenGold());
  const double earned = gold - before;
  if (earned <= 0) return ShowGold(true);
  flying += earned;
  Engine::After(*this, kCoinFlight, [this, earned] {
    flying -= earned;
    ShowGold(false);
  });
}

void CurrenciesContainerNN::ShowGold(bool force) {
  smoothCountText->SetValue(std::max(gold - flying, 0.0), force);
}

}  // namespace Quenvale::Emberfield::UI::Battle
