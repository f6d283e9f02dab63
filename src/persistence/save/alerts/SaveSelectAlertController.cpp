#include "persistence/save/alerts/SaveSelectAlertController.h"

#include "core/host/HostedFeatures.h"
#include "core/host/QVGC.h"
#include "core/results/DelegateUtils.h"
#include "scene/ComponentType.h"
#include "text/Format.h"
#include "ui/alerts/AlertView.h"

namespace Quenvale::GameCore::Features::Save {
namespace {

const Engine::ComponentType<SaveSelectAlertController> type;
const Alerts::AlertView<SaveSelectAlertController> view("saveSelectAlert", "save/SaveSelectAlert");

std::string PlayingTime(std::int64_t seconds) {
  const std::string key = "QVGC_DHM_FORMAT";
  const auto* localization = QVGC::Features()->GetFeature<IHostLocalization>();
  return Engine::Format(localization ? localization->Get(key) : key, seconds / 86400, seconds / 3600 % 24,
                        seconds / 60 % 60);
}

}  // namespace

void SaveSelectAlertController::Look::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, icon, title, time);
}

void SaveSelectAlertController::Item::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, button, icon, title, timeTitle, time, idleState, selectState, unselectState, bgShadow);
}

void SaveSelectAlertController::Describe(Engine::Fields& field) {
  AlertController::Describe(field);
  ENGINE_FIELDS(field, continueButton, cancelButton, defaultLook, unselectedLook, inDevice, onCloud,
                titleGroup, buttonsGroup, mainCanvasGroup, itemsRoot, itemsRootStartPos, itemsRootAfterPos);
}

void SaveSelectAlertController::OnCreated() {
  AlertController::OnCreated();
  mainCanvasGroup->SetAlpha(0);
  buttonsGroup->SetAlpha(0);
  buttonsGroup->Object().SetActive(false);
  itemsRoot->Rect().SetAnchoredPosition(AtHeight(itemsRootStartPos));
  inDevice.Show(Item::State::Idle, defaultLook);
  onCloud.Show(Item::State::Idle, defaultLook);

  inDevice.button->Clicked.Add(*this, [this] { Select(inDevice, onCloud); });
  onCloud.button->Clicked.Add(*this, [this] { Select(onCloud, inDevice); });
  cancelButton->Clicked.Add(*this, [this] { Cancel(); });
  continueButton->Clicked.Add(*this, [this] {
    if (selected) Hide();
  });
}

void SaveSelectAlertController::UpdateView() {
  const auto alert = GetAlert();
  inDevice.time->SetText(PlayingTime(alert->LocalSaveTime));
  onCloud.time->SetText(PlayingTime(alert->CloudSaveTime));
}

void SaveSelectAlertController::ProcessShow() {
  AlertController::ProcessShow();
  Object().SetActive(true);
  Engine::Animate(*this).InRealTime().Fade(*mainCanvasGroup, 1, Alerts::kAlertFadeTime);
}

void SaveSelectAlertController::Item::Show(State state, const Look& look) const {
  idleState->SetActive(state == State::Idle);
  selectState->SetActive(state == State::Selected);
  for (const auto& object : unselectState) object->SetActive(state == State::Unselected);
  bgShadow->SetActive(state != State::Unselected);
  icon->SetColor(look.icon);
  title->SetColor(look.title);
  timeTitle->SetColor(look.time);
  time->SetColor(look.time);
}

void SaveSelectAlertController::Select(const Item& item, const Item& other) {
  if (selected) return;
  selected = &item;
  item.Show(Item::State::Selected, defaultLook);
  other.Show(Item::State::Unselected, unselectedLook);

  step.Stop();
  step = Engine::Animate(*this)
             .InRealTime()
             .Fade(*titleGroup, 0, Alerts::kAlertFadeTime)
             .Together()
             .MoveAnchored(*itemsRoot, AtHeight(itemsRootAfterPos), Alerts::kAlertFadeTime)
             .With(Engine::Ease::InOutSine)
             .Call([this] { buttonsGroup->Object().SetActive(true); })
             .Fade(*buttonsGroup, 1, Alerts::kAlertFadeTime);
}

void SaveSelectAlertController::Cancel() {
  if (!selected || !Showed()) return;
  selected = nullptr;
  inDevice.Show(Item::State::Idle, defaultLook);
  onCloud.Show(Item::State::Idle, defaultLook);

  step.Stop();
  step = Engine::Animate(*this)
             .InRealTime()
             .Fade(*titleGroup, 1, Alerts::kAlertFadeTime)
             .Together()
             .Fade(*buttonsGroup, 0, Alerts::kAlertFadeTime)
             .Together()
             .MoveAnchored(*itemsRoot, AtHeight(itemsRootStartPos), Alerts::kAlertFadeTime)
             .With(Engine::Ease::InOutSine)
             .Call([this] { buttonsGroup->Object().SetActive(false); });
}

// The answer comes when nothing is seen any more: what follows may take a while.
void SaveSelectAlertController::ProcessHide() {
  AlertController::ProcessHide();
  Engine::Animate(*this).InRealTime().Fade(*mainCanvasGroup, 0, Alerts::kAlertFadeTime).WhenDone([this] {
    Object().SetActive(false);
    const auto alert = GetAlert();
    DelegateUtils::SafeInvoke(selected == &onCloud ? alert->CloudSelectedHandler
                                                   : alert->LocalSelectedHandler);
    ReturnAlert();
    Engine::Destroy(Object());
  });
}

}  // namespace Quenvale::GameCore::Features::Save
