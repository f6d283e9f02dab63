#pragma once

#include <memory>
#include <optional>

#include "core/features/Feature.h"
#include "scene/Component.h"
#include "ui/alerts/Alert.h"
#include "ui/alerts/Dialog.h"
#include "ui/backpress/BackPressFeature.h"
#include "widgets/Button.h"

namespace Quenvale::GameCore::Features::Alerts {

class AlertsFeature;

// The view of an alert, on the root of its template, beside a Dialog. It shows the dialog, and once the
// player has answered it gives the alert back to the queue and is gone. While it can be seen the back key is
// its own.
//
// Views derive from ClosableAlertController. In UpdateView they fill their texts and name their answers:
//
//   void RateAlertController::UpdateView() {
//     const auto alert = GetAlert();
//     AddAnswer(*goodRateButton, alert->RateContinuedHandler);
//     AddAnswer(*badRateButton, alert->BadRatedHandler);
//     SetCloseAnswer(alert->RatePostponedHandler);
//   }
//
// A view that overrides one of the other hooks calls the one here too.
class AlertController : public Engine::Component, public BackPress::IBackPressListener {
 public:
  // The queue binds a view to its alert, then shows it.
  void Inject(AlertsFeature& alertsFeature, std::shared_ptr<Alert> newAlert);
  void Show(bool force = false);  // forced, also if it is shown already

  void Hide();
  bool Showed() const { return showed; }
  virtual bool CanProcessAlert(const Alert& candidate) const = 0;

  bool OnBackPress() override;

 protected:
  void OnCreated() override;
  void OnStart() override;
  void OnDestroyed() override;

  // The view has just got its alert.
  virtual void UpdateView() {}

  // The first answer counts: its handler runs, then the view hides.
  void AddAnswer(Engine::Button& button, Block<> handler = {});
  // That of the close button and the back key. Without it the alert stays until a button is pressed.
  void SetCloseAnswer(Block<> handler = {}) { closeAnswer = std::move(handler); }
  void Answer(const Block<>& handler);

  virtual void ProcessShow();
  virtual void ProcessHide();
  virtual void ProcessBackPress() { ProcessClose(); }
  virtual void ProcessClose();
  // Somebody has taken the view away before the player could answer. Who waits for an answer gets one here.
  virtual void OnClosedFromOutside() {}
  // Nothing of it can be seen any more.
  virtual void OnHidden();

  void SubscribeBackPress();
  void UnsubscribeBackPress();

  // Gives the alert back to the queue, which may show the next one at once. The second call changes nothing.
  void ReturnAlert();

  Engine::Ref<AlertsFeature> Alerts() const { return alerts; }
  const std::shared_ptr<Alert>& BoundAlert() const { return alert; }

 private:
  Engine::Task<> ShowAfterFirstFrame();

  Engine::Ref<Dialog> dialog;  // may be missing in views that a factory makes
  Engine::Ref<AlertsFeature> alerts;
  std::shared_ptr<Alert> alert;  // none once it was returned
  std::optional<Block<>> closeAnswer;
  Engine::Ref<BackPress::BackPressFeature> backPress;
  bool showed = false;
};

}  // namespace Quenvale::GameCore::Features::Alerts
