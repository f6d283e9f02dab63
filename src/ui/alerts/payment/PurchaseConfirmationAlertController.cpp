#include "core/results/DelegateUtils.h"
#include "motion/Motion.h"
#include "persistence/debug/DebugEntry.h"
#include "text/Numbers.h"
#include "ui/alerts/AlertView.h"
#include "ui/alerts/ClosableAlertController.h"
#include "ui/alerts/payment/PurchaseConfirmationAlert.h"
#include "widgets/Text.h"

namespace Quenvale::GameCore::Features::Alerts {
namespace {

// The button that has asked for the payment can lie right below the one that pays. Who presses it twice has
// not said yes.
constexpr float kTimeToRead = 0.4f;

// The back key declines the payment, and so does whoever takes the view away.
class PurchaseConfirmationAlertController final : public ClosableAlertController<PurchaseConfirmationAlert> {
 public:
  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, amountText, payButton, cancelButton); }

 protected:
  void UpdateView() override {
    const Block<> decline = [alert = GetAlert()] { DelegateUtils::SafeInvoke(alert->FailHandler); };
    amountText->SetText(Engine::NumberText(GetAlert()->CurrencyAmount));
    Engine::AfterRealTime(*this, kTimeToRead, [this] {
      if (GetAlert()) AddAnswer(*payButton, GetAlert()->SuccessHandler);
    });
    AddAnswer(*cancelButton, decline);
    SetCloseAnswer(decline);
  }
  void OnClosedFromOutside() override { DelegateUtils::SafeInvoke(GetAlert()->FailHandler); }

 private:
  Engine::Ref<Engine::Text> amountText;
  Engine::Ref<Engine::Button> payButton;
  Engine::Ref<Engine::Button> cancelButton;
};

const AlertView<PurchaseConfirmationAlertController> purchaseConfirmationAlertView(
    "purchaseConfirmationAlertTemplate", "alerts/PurchaseConfirmationAlert");

const DebugMode::DebugEntry paymentEntry("payment", [] {
  DebugMode::RaiseAlert(std::make_shared<PurchaseConfirmationAlert>(50, Block<>(), FailBlock()));
});

}  // namespace
}  // namespace Quenvale::GameCore::Features::Alerts
