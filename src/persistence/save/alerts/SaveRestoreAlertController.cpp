#include "persistence/save/alerts/SaveRestoreAlertController.h"

#include "core/results/DelegateUtils.h"
#include "scene/ComponentType.h"
#include "scene/SceneObject.h"
#include "ui/alerts/AlertView.h"

namespace Quenvale::GameCore::Features::Save {
namespace {

const Engine::ComponentType<SaveRestoreAlertController> type;
const Alerts::AlertView<SaveRestoreAlertController> view("saveRestoreTemplate", "save/SaveRestoreAlert");

}  // namespace

void SaveRestoreAlertController::Describe(Engine::Fields& field) {
  AlertController::Describe(field);
  ENGINE_FIELDS(field, startGroup, restoreButton, noThanksButton, confirmGroup, startOverButton,
                cancelButton);
}

void SaveRestoreAlertController::OnCreated() {
  AlertController::OnCreated();
  startGroup->SetAlpha(0);
  confirmGroup->SetAlpha(0);
  confirmGroup->SetCatchesInput(false);
  restoreButton->Clicked.Add(*this, [this] { Answer(&SaveRestoreAlert::AcceptHandler); });
  noThanksButton->Clicked.Add(*this, [this] { ChangeStep(true); });
  startOverButton->Clicked.Add(*this, [this] { Answer(&SaveRestoreAlert::CancelHandler); });
  cancelButton->Clicked.Add(*this, [this] { ChangeStep(false); });
}

void SaveRestoreAlertController::ProcessShow() {
  AlertController::ProcessShow();
  Object().SetActive(true);
  fades = Engine::Animate(*this).InRealTime().Fade(*startGroup, 1, Alerts::kAlertFadeTime);
}

void SaveRestoreAlertController::ChangeStep(bool toConfirm) {
  if (!Showed() || onConfirmState == toConfirm) return;
  onConfirmState = toConfirm;
  const auto& [shown, hidden] =
      toConfirm ? std::pair(confirmGroup, startGroup) : std::pair(startGroup, confirmGroup);
  shown->SetCatchesInput(true);
  hidden->SetCatchesInput(false);
  fades.Stop();
  fades = Engine::Animate(*this)
              .InRealTime()
              .Fade(*shown, 1, Alerts::kAlertFadeTime)
              .Together()
              .Fade(*hidden, 0, Alerts::kAlertFadeTime);
}

// A second press while the alert fades away is no second answer.
void SaveRestoreAlertController::Answer(Block<> SaveRestoreAlert::*handler) {
  if (!Showed()) return;
  DelegateUtils::SafeInvoke((*GetAlert()).*handler);
  Hide();
}

void SaveRestoreAlertController::ProcessHide() {
  AlertController::ProcessHide();
  fades.Stop();
  const auto& shown = onConfirmState ? confirmGroup : startGroup;
  fades = Engine::Animate(*this).InRealTime().Fade(*shown, 0, Alerts::kAlertFadeTime).WhenDone([this] {
    ReturnAlert();
    Engine::Destroy(Object());
  });
}

}  // namespace Quenvale::GameCore::Features::Save
