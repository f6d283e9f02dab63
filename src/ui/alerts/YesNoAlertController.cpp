#include "application/Application.h"
#include "pictures/Sprite.h"
#include "scene/SceneObject.h"
#include "ui/alerts/AlertView.h"
#include "ui/alerts/AlertsFeature.h"
#include "ui/alerts/ClosableAlertController.h"
#include "ui/alerts/YesNoAlert.h"
#include "ui/localization/LocalizationFeature.h"
#include "widgets/Image.h"
#include "widgets/Text.h"

namespace Quenvale::GameCore::Features::Alerts {
namespace {

using Localization::Modificator;

// The view is used again for the next question.
class YesNoAlertController final : public ClosableAlertController<YesNoAlert> {
 public:
  void Describe(Engine::Fields& field) override {
    ENGINE_FIELDS(field, header, message, okButtonText, cancelButtonText, background, okButtonImage, okButton,
                  cancelButton, proMark);
  }

 protected:
  void UpdateView() override;
  void OnHidden() override;

 private:
  void SetLook(const YesNoAlertViewData& look);

  Engine::Ref<Engine::Text> header;
  Engine::Ref<Engine::Text> message;
  Engine::Ref<Engine::Text> okButtonText;
  Engine::Ref<Engine::Text> cancelButtonText;
  Engine::Ref<Engine::Image> background;
  Engine::Ref<Engine::Image> okButtonImage;
  Engine::Ref<Engine::Button> okButton;
  Engine::Ref<Engine::Button> cancelButton;
  Engine::Ref<Engine::SceneObject> proMark;
};

const AlertView<YesNoAlertController> yesNoAlertView("yesNoAlertTemplate", "core/YesNoAlert");

void YesNoAlertController::UpdateView() {
  const auto alert = GetAlert();
  const auto& texts = Localization::TheTexts();
  header->SetText(texts.Get(alert->Header, Modificator::ToUpper));
  message->SetText(texts.Get(alert->Message));
  okButtonText->SetText(texts.Get(alert->ActionButtonText, Modificator::ToUpper));
  cancelButtonText->SetText(texts.Get(alert->CancelButtonText, Modificator::ToUpper));

  AddAnswer(*okButton, alert->ActionHandler);
  AddAnswer(*cancelButton, alert->CancelHandler);
  SetCloseAnswer(alert->CancelHandler);

  const auto& params = Alerts()->Config().alertsParams;
  if (const auto* look = params ? params->ViewDataByType(alert->Type) : nullptr) SetLook(*look);
}

void YesNoAlertController::SetLook(const YesNoAlertViewData& look) {
  header->SetColor(look.headerColor);
  message->SetColor(look.textColor);
  okButtonText->SetColor(look.okButtonTextColor);
  cancelButtonText->SetColor(look.cancelButtonTextColor);
  background->SetColor(look.backgroundColor);
  okButtonImage->SetSprite(Engine::The<Engine::Pictures>().Get("core/" + look.buttonSpriteName));
  okButtonImage->SetColor(look.buttonColor);
  proMark->SetActive(look.leadsToPro);
}

void YesNoAlertController::OnHidden() {
  Object().SetActive(false);
  Alerts()->ReturnController(*this);
}

}  // namespace
}  // namespace Quenvale::GameCore::Features::Alerts
