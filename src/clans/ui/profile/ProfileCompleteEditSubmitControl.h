#pragma once

#include "core/adapters/IGameAdapter.h"
#include "scene/Component.h"
#include "scene/SceneObject.h"
#include "widgets/Button.h"
#include "widgets/Text.h"

namespace Quenvale::Clans {

// The button that saves a change, with its price on it and the player's purse beside it. The template
// clans/PaidSubmit has one.
class ProfileCompleteEditSubmitControl final : public Engine::Component {
 public:
  void Inject(GameCore::IGameAdapter& newGame, double cost);

  bool ButtonActive() const { return submitButton->Interactable(); }
  void SetButtonActive(bool active) { submitButton->SetInteractable(active); }
  const Engine::Ref<Engine::Button>& SubmitButton() const { return submitButton; }
  // Price and purse are there only for a change that costs something.
  void SetPaid(bool isPaid);

  void Describe(Engine::Fields& field) override {
    ENGINE_FIELDS(field, balanceContainer, balance, submitButton, submitButtonPriceContainer,
                  neededAmountText);
  }

 private:
  void ShowBalance() { balance->SetText(game->CurrencyAmount()); }

  Engine::Ref<Engine::SceneObject> balanceContainer;
  Engine::Ref<Engine::Text> balance;
  Engine::Ref<Engine::Button> submitButton;
  Engine::Ref<Engine::SceneObject> submitButtonPriceContainer;
  Engine::Ref<Engine::Text> neededAmountText;
  GameCore::IGameAdapter* game = nullptr;
  double updatePlayerCost = 0;
};

}  // namespace Quenvale::Clans
