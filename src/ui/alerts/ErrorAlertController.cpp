#include "ui/alerts/ErrorAlertController.h"

#include "core/results/DelegateUtils.h"
#include "motion/Motion.h"
#include "scene/ComponentType.h"
#include "ui/alerts/AlertView.h"

namespace Quenvale::GameCore::Features::Alerts {
namespace {

const Engine::ComponentType<ErrorAlertController> type;
const AlertView<ErrorAlertController> view("errorAlertTemplate", "core/ErrorAlert");

}  // namespace

void ErrorAlertController::Describe(Engine::Fields& field) {
  AlertController::Describe(field);
  ENGINE_FIELDS(field, fadeGroup, headerText, descriptionText, acceptButtonText, acceptButton);
}

void ErrorAlertController::OnCreated() {
  AlertController::OnCreated();
  acceptButton->Clicked.Add(*this, [this] { OnAcceptButtonClick(); });
  fadeGroup->SetAlpha(0);
}

void ErrorAlertController::UpdateView() {
  const auto alert = GetAlert();
  headerText->SetText(alert->Title);
  descriptionText->SetText(alert->Desc);
  acceptButtonText->SetText(alert->Button);
  acceptButton->Object().SetActive(alert->AcceptHandler != nullptr);
}

void ErrorAlertController::ProcessShow() {
  AlertController::ProcessShow();
  Object().SetActive(true);
  Engine::Animate(*this).InRealTime().Fade(*fadeGroup, 1, kAlertFadeTime);
}

void ErrorAlertController::ProcessHide() {
  AlertController::ProcessHide();
  Engine::Animate(*this).InRealTime().Fade(*fadeGroup, 0, kAlertFadeTime).WhenDone([this] {
    ReturnAlert();
    Engine::Destroy(Object());
  });
}

void ErrorAlertController::OnAcceptButtonClick() {
  if (!Showed()) return;  // a second press while it fades away
  DelegateUtils::SafeInvoke(GetAlert()->AcceptHandler);
  Hide();
}

}  // namespace Quenvale::GameCore::Features::Alerts
