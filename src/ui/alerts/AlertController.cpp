#include "ui/alerts/AlertController.h"

#include <utility>

#include "core/host/QVGC.h"
#include "frame/Wait.h"
#include "motion/Motion.h"
#include "ui/alerts/AlertsFeature.h"

namespace Quenvale::GameCore::Features::Alerts {

void AlertController::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, closeButton, bgCanvas);
}

void AlertController::OnCreated() {
  if (const auto* features = QVGC::Features()) {
    backPress = BackPress::BackPressFeatureExtensions::BackPress(*features);
  }
  if (closeButton) closeButton->Clicked.Add(*this, [this] { ProcessClose(); });
  if (bgCanvas) bgCanvas->SetAlpha(0);
}

void AlertController::OnStart() {
  if (showed) Run(ShowAfterFirstFrame());
}

// The sizes of the new view are known from then on.
Engine::Task<> AlertController::ShowAfterFirstFrame() {
  co_await Engine::EndOfFrame();
  if (showed) ProcessShow();
}

void AlertController::OnDestroyed() {
  ReturnAlert();
}

void AlertController::Inject(AlertsFeature& alertsFeature, std::shared_ptr<Alert> newAlert) {
  alerts = alertsFeature;
  alert = std::move(newAlert);
  AlertInjected();
}

void AlertController::Show(bool force) {
  if (showed && !force) return;
  showed = true;
  if (HasStarted()) ProcessShow();
}

void AlertController::Hide() {
  if (!showed) return;
  showed = false;
  ProcessHide();
}

void AlertController::ProcessShow() {
  SubscribeBackPress();
  if (bgCanvas) Engine::Animate(*this).InRealTime().Fade(*bgCanvas, 1, kAlertFadeTime);
}

void AlertController::ProcessHide() {
  UnsubscribeBackPress();
  if (bgCanvas) Engine::Animate(*this).InRealTime().Fade(*bgCanvas, 0, kAlertFadeTime);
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

void AlertController::ReturnAlert() {
  if (const auto returned = std::exchange(alert, nullptr); returned && alerts) alerts->HideAlert(returned);
}

}  // namespace Quenvale::GameCore::Features::Alerts
