/*
 * Shows the price of a change and keeps the displayed balance current by listening to the game's
 * currency event.
 */
#include "clans/ui/profile/ProfileCompleteEditSubmitControl.h"

#include "scene/ComponentType.h"

namespace Quenvale::Clans {
namespace {

const Engine::ComponentType<ProfileCompleteEditSubmitControl> profileCompleteEditSubmitControlType;

}  // namespace

void ProfileCompleteEditSubmitControl::Inject(GameCore::IGameAdapter& newGame, double cost) {
  game = &newGame;
  updatePlayerCost = cost;
  neededAmountText->SetText(game->AmountToPrettyString(cost));
  game->OnChangeCurrency.Add(*this, [this] { ShowBalance(); });
  ShowBalance();
}

void ProfileCompleteEditSubmitControl::SetPaid(bool isPaid) {
  // A cost of 0 hides price and purse even for a paid change. That is also the value before
  // Inject.
  const bool hasPrice = isPaid && updatePlayerCost > 0;
  submitButtonPriceContainer->SetActive(hasPrice);
  balanceContainer->SetActive(hasPrice);
}

}  // namespace Quenvale::Clans
