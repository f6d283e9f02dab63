#pragma once

#include "clans/ui/kit/BottomPanelController.h"
#include "widgets/Image.h"
#include "widgets/Text.h"

namespace Quenvale::Clans {

// Comes up in the chat of all players if the player has no messages left: he can buy some, or subscribe.
class GlobalChatBuyController final : public Engine::Component {
 public:
  void OpenPanel(GameCore::Block<> onClose);

  void Describe(Engine::Fields& field) override {
    ENGINE_FIELDS(field, panel, buyButton, subscriptionButton, buyButtonCurrencyCountText,
                  buyMessagesCountText, currencyIcon);
  }

 protected:
  void OnCreated() override;

 private:
  void OnBuyButtonClicked();
  void OnSubscriptionButtonClicked();
  void OnBuyFail(std::int64_t code, const std::string& message);
  void SetInteractable(bool interactable);

  Engine::Ref<BottomPanelController> panel;
  Engine::Ref<Engine::Button> buyButton;
  Engine::Ref<Engine::Button> subscriptionButton;
  Engine::Ref<Engine::Text> buyButtonCurrencyCountText;
  Engine::Ref<Engine::Text> buyMessagesCountText;
  Engine::Ref<Engine::Image> currencyIcon;
};

}  // namespace Quenvale::Clans
