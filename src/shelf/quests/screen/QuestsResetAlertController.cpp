/*
 * Sells a restart of a block of quests from an alert. A tap on the buy button locks the alert,
 * then hands the block to QuestsFeature, whose answer either hides the alert or shows a warning
 * and unlocks it for another try. Closing by the player goes through ProcessClose, which
 * waitForPurchase can block; the block's timer hides the alert without asking that flag.
 */
#include <algorithm>

#include "core/host/QVGC.h"
#include "events/Bound.h"
#include "shelf/quests/QuestsFeature.h"
#include "shelf/quests/screen/QuestsResetAlert.h"
#include "text/Numbers.h"
#include "ui/alerts/AlertView.h"
#include "ui/alerts/ClosableAlertController.h"
#include "ui/notifications/NotificationsFeature.h"
#include "widgets/Text.h"

namespace Quenvale::GameCore::Features::Quests {
namespace {

constexpr const char* ErrorMessageKey = "QVGC_HARD_PURCHASE_ERROR_MESSAGE";

// The player can't close the alert during the purchase. It closes by itself if the block's time runs out.
class QuestsResetAlertController final : public Alerts::ClosableAlertController<QuestsResetAlert> {
 public:
  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, bgButton, buyButton, priceLabel); }

 protected:
  void OnCreated() override {
    ClosableAlertController::OnCreated();
    quests = QVGC::Features()->GetFeature<QuestsFeature>();
    quests->OnCheckTimerUpdated.Add(*this, &QuestsResetAlertController::OnBlocksUpdate);
    bgButton->Clicked.Add(*this, [this] { ProcessClose(); });
    buyButton->Clicked.Add(*this, [this] { OnPurchaseRequested(); });
  }

  void UpdateView() override {
    priceLabel->SetText(Engine::NumberText(GetAlert()->ResetPrice));
    SetCloseAnswer();
  }

  void ProcessClose() override {
    // The check sits in the override and not in the click handler, so it also holds for calls that
    // reach ProcessClose by another way than bgButton.
    if (!waitForPurchase) ClosableAlertController::ProcessClose();
  }

 private:
  void OnPurchaseRequested() {
    if (!Showed()) return;
    // Comes before the request, so that a second tap can't start another purchase while the first
    // one has no answer yet.
    SetWaiting(true);
    const auto onSucceed = [this] {
      SetWaiting(false);
      Hide();
    };
    const auto onFail = [this](std::int64_t, const std::string&) {
      SetWaiting(false);
      Notifications::NotificationsFeatureExtensions::ShowWarning(ErrorMessageKey);
    };
    quests->ProcessResetBlock(GetAlert()->QuestBlock, Engine::Bound(*this, onSucceed),
                              Engine::Bound(*this, onFail));
  }

  void SetWaiting(bool waits) {
    waitForPurchase = waits;
    buyButton->SetInteractable(!waits);
  }

  void OnBlocksUpdate(const std::vector<std::string>& blockIds) {
    // The update can name several blocks, and only the one offered here matters. Showed() is
    // tested first, so GetAlert() isn't read for an alert that isn't on screen.
    if (!Showed() || std::ranges::count(blockIds, GetAlert()->QuestBlock->Id()) == 0) return;
    buyButton->SetInteractable(false);
    Hide();
  }

  Engine::Ref<Engine::Button> bgButton;  // around the alert
  Engine::Ref<Engine::Button> buyButton;
  Engine::Ref<Engine::Text> priceLabel;

  Engine::Ref<QuestsFeature> quests;
  bool waitForPurchase = false;
};

// No default template: games with quests set one in the alerts' settings.
const Alerts::AlertView<QuestsResetAlertController> questsResetAlertView("questsResetAlertTemplate", "");

}  // namespace
}  // namespace Quenvale::GameCore::Features::Quests
