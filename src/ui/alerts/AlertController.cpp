#include "ui/alerts/AlertController.h"

#include <utility>

#include "application/Application.h"
#include "core/host/QVGC.h"
#include "core/results/DelegateUtils.h"
#include "frame/Wait.h"
#include "input/Input.h"
#include "scene/SceneObject.h"
#include "ui/alerts/AlertsFeature.h"

namespace Quenvale::GameCore::Features::Alerts {

void AlertController::OnCreated() {
  if (const auto* features = QVGC::Features()) {
    backPress = BackPress::BackPressFeatureExtensions::BackPress(*features);
  }
  dialog = Object().Find<Dialog>();
  if (dialog && dialog->CloseButton()) {
    dialog->CloseButton()->Clicked.Add(*this, [this] { ProcessClose(); });
  }
}

void AlertController::Inject(AlertsFeature& alertsFeature, std::shared_ptr<Alert> newAlert) {
  alerts = alertsFeature;
  alert = std::move(newAlert);
  closeAnswer.reset();
  UpdateView();
}

void AlertController::Show(bool force) {
  if (showed && !force) return;
  showed = true;
  Object().SetActive(true);  // a view that is used again was switched off
  if (HasStarted()) ProcessShow();
}

void AlertController::OnStart() {
  if (showed) Engine::Detach(ShowAfterFirstFrame());
}

// Waits until the sizes of the new view are known. Not started with Run(): that would end the task if
// HideAlerts deactivated the view.
Engine::Task<> AlertController::ShowAfterFirstFrame() {
  co_await Engine::EndOfFrame();
  if (showed && !IsDestroyed()) ProcessShow();
}

void AlertController::ProcessShow() {
  Engine::The<Engine::Input>().SetFocus(nullptr);  // otherwise a text field behind the alert gets the keys
  SubscribeBackPress();
  if (dialog) dialog->Show();
}

void AlertController::AddAnswer(Engine::Button& button, Block<> handler) {
  button.Clicked.Remove(*this);  // the answer to an earlier alert
  button.Clicked.Add(*this, [this, handler = std::move(handler)] { Answer(handler); });
}

void AlertController::ProcessClose() {
  if (closeAnswer) Answer(*closeAnswer);
}

void AlertController::Answer(const Block<>& handler) {
  if (!showed) return;
  DelegateUtils::SafeInvoke(handler);
  Hide();
}

void AlertController::Hide() {
  if (!showed) return;
  showed = false;
  ProcessHide();
}

void AlertController::ProcessHide() {
  UnsubscribeBackPress();
  if (!dialog) return OnHidden();
  dialog->Hide([this] { OnHidden(); });
  if (dialog->NextComesAtOnce()) ReturnAlert();
}

void AlertController::OnHidden() {
  Engine::Destroy(Object());
  ReturnAlert();
}

void AlertController::OnDestroyed() {
  if (std::exchange(showed, false)) OnClosedFromOutside();
  ReturnAlert();
}

void AlertController::ReturnAlert() {
  if (const auto returned = std::exchange(alert, nullptr); returned && alerts) alerts->HideAlert(returned);
}

void AlertController::SubscribeBackPress() {
  if (backPress) backPress->AddListener(*this);
}

void AlertController::UnsubscribeBackPress() {
  if (backPress) backPress->RemoveListener(*this);
}

bool AlertController::OnBackPress() {
  ProcessBackPress();
  return true;
}

}  // namespace Quenvale::GameCore::Features::Alerts
