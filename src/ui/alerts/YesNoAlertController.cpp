#include "ui/alerts/YesNoAlertController.h"

#include "application/Application.h"
#include "core/host/QVGC.h"
#include "core/results/DelegateUtils.h"
#include "motion/Motion.h"
#include "pictures/Sprite.h"
#include "scene/ComponentType.h"
#include "ui/alerts/AlertView.h"
#include "ui/alerts/AlertsFeature.h"
#include "ui/localization/LocalizationFeature.h"

namespace Quenvale::GameCore::Features::Alerts {
namespace {

using Localization::LocalizationFeatureExtensions;
using Localization::Modificator;

const Engine::ComponentType<YesNoAlertController> type;
const AlertView<YesNoAlertController> view("yesNoAlertTemplate", "core/YesNoAlert");

std::string Localized(const std::string& key, Modificator modificator) {
  const auto* localization = LocalizationFeatureExtensions::Localization(*QVGC::Features());
  return localization ? localization->Get(key, modificator) : key;
}

}  // namespace

void YesNoAlertController::Describe(Engine::Fields& field) {
  AlertController::Describe(field);
  ENGINE_FIELDS(field, content, header, message, okButtonText, cancelButtonText, background, okButtonImage,
                okButton, cancelButton);
}

void YesNoAlertController::OnCreated() {
  AlertController::OnCreated();
  okButton->Clicked.Add(*this, [this] { Answer(&YesNoAlert::ActionHandler); });
  cancelButton->Clicked.Add(*this, [this] { ProcessClose(); });
}

void YesNoAlertController::UpdateView() {
  const auto alert = GetAlert();
  header->SetText(Localized(alert->Header, Modificator::ToUpper));
  message->SetText(Localized(alert->Message, Modificator::DontModify));
  okButtonText->SetText(Localized(alert->ActionButtonText, Modificator::ToUpper));
  cancelButtonText->SetText(Localized(alert->CancelButtonText, Modificator::ToUpper));

  const auto& params = Alerts()->Config().alertsParams;
  const YesNoAlertViewData* look = params ? params->ViewDataByType(alert->Type) : nullptr;
  if (!look) return;
  header->SetColor(look->headerColor);
  message->SetColor(look->textColor);
  okButtonText->SetColor(look->okButtonTextColor);
  cancelButtonText->SetColor(look->cancelButtonTextColor);
  background->SetColor(look->backgroundColor);
  okButtonImage->SetSprite(Engine::The<Engine::Pictures>().Get("core/" + look->buttonSpriteName));
  okButtonImage->SetColor(look->buttonColor);
}

void YesNoAlertController::ProcessShow() {
  AlertController::ProcessShow();
  Object().SetActive(true);
  content->Rect().SetAnchoredPosition(PlaceBelow());
  Engine::Animate(*this).InRealTime().MoveAnchored(*content, {0, 0}, kAlertFadeTime);
}

void YesNoAlertController::ProcessHide() {
  AlertController::ProcessHide();
  Engine::Animate(*this)
      .InRealTime()
      .MoveAnchored(*content, PlaceBelow(), kAlertFadeTime)
      .With(Engine::Ease::InQuad)
      .WhenDone([this] { GiveBack(); });
}

Engine::Vector2 YesNoAlertController::PlaceBelow() const {
  return {0, -content->Rect().Size().y};
}

void YesNoAlertController::GiveBack() {
  if (!Alerts()) return Engine::Destroy(Object());
  Object().SetActive(false);
  Alerts()->ReturnController(*this);
}

// The handler comes first: an alert that it adds comes out while this one slides away.
void YesNoAlertController::Answer(Block<> YesNoAlert::*handler) {
  const auto alert = GetAlert();
  if (!alert) return;
  DelegateUtils::SafeInvoke((*alert).*handler);
  ReturnAlert();
  Hide();
}

}  // namespace Quenvale::GameCore::Features::Alerts
