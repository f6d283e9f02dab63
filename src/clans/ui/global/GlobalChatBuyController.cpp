#include "clans/ui/global/GlobalChatBuyController.h"

#include "clans/modules/GlobalChat.h"
#include "clans/service/core/AnalyticsExtension.h"
#include "clans/service/core/ClansFeature.h"
#include "clans/ui/kit/PaymentFailure.h"
#include "core/results/Logger.h"
#include "events/Bound.h"
#include "scene/ComponentType.h"

namespace Quenvale::Clans {
namespace {

const Engine::ComponentType<GlobalChatBuyController> globalChatBuyControllerType;

void ReportOffer(const char* event) {
  AnalyticsExtension::PostEvent(TheClans().State().Analytics(), event, Engine::Json::Object());
}

}  // namespace

void GlobalChatBuyController::OnCreated() {
  const GlobalChatConfig& config = FindGlobalChat()->Config();
  buyMessagesCountText->SetText(std::to_string(config.buyMessagesCount));
  buyButtonCurrencyCountText->SetText(std::to_string(config.buyMessagesPrice));
  currencyIcon->SetSprite(TheClans().Settings().hardCurPack.smallIcon);
  buyButton->Clicked.Add(*this, [this] { OnBuyButtonClicked(); });
  subscriptionButton->Clicked.Add(*this, [this] { OnSubscriptionButtonClicked(); });
}

// Enables the buttons: the store may never have answered the last time.
void GlobalChatBuyController::OpenPanel(GameCore::Block<> onClose) {
  if (panel->PanelIsOpen()) return;
  SetInteractable(true);
  panel->OpenPanel(std::move(onClose));
  ReportOffer("open_alert_with_sub_about_new_messages");
}

void GlobalChatBuyController::OnBuyButtonClicked() {
  SetInteractable(false);
  const auto fail = [this](std::int64_t code, const std::string& message) { OnBuyFail(code, message); };
  const auto close = [this] {
    SetInteractable(true);
    panel->ClosePanel();
  };
  FindGlobalChat()->TryBuyMessages(Engine::Bound(*this, close), Engine::Bound(*this, fail));
}

void GlobalChatBuyController::OnSubscriptionButtonClicked() {
  SetInteractable(false);
  const auto fail = [this](std::int64_t code, const std::string& message) { OnBuyFail(code, message); };
  const auto close = [this] {
    SetInteractable(true);
    panel->ClosePanel();
    ReportOffer("subscribe_from_alert_about_new_messages");
  };
  TheClans().State().Game()->PurchaseSubscription(Engine::Bound(*this, close), Engine::Bound(*this, fail));
}

void GlobalChatBuyController::OnBuyFail(std::int64_t code, const std::string& message) {
  SetInteractable(true);
  if (!IsUnpaid(code)) GameCore::Logger::Log("GlobalChatBuyController", message);
}

// One purchase at a time.
void GlobalChatBuyController::SetInteractable(bool interactable) {
  buyButton->SetInteractable(interactable);
  subscriptionButton->SetInteractable(interactable);
}

}  // namespace Quenvale::Clans
