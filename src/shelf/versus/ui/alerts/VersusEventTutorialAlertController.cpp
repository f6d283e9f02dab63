#include <algorithm>
#include <vector>

#include "core/results/DelegateUtils.h"
#include "shelf/versus/VersusEvent.h"
#include "shelf/versus/ui/VersusEventViewConfig.h"
#include "shelf/versus/ui/alerts/VersusEventAlerts.h"
#include "ui/alerts/AlertView.h"
#include "ui/alerts/ClosableAlertController.h"
#include "ui/localization/LocalizationFeature.h"
#include "ui/widgets/CatalogSpriteView.h"
#include "widgets/Text.h"

namespace Quenvale::Clans {
namespace {

class VersusEventTutorialElementController final : public Engine::Component {
 public:
  void SetData(const VersusEventTutorialViewElementConfig& config) {
    using namespace GameCore::Features::Localization;
    iconView->SetPicture(config.icon);
    headerText->SetText(TheTexts().Get(config.headerLocalizationKey, Modificator::ToUpper));
    descriptionText->SetText(TheTexts().Get(config.descriptionLocalizationKey));
  }

  void Describe(Engine::Fields& field) override {
    ENGINE_FIELDS(field, iconView, headerText, descriptionText);
  }

 private:
  Engine::Ref<GameCore::Views::CatalogSpriteView> iconView;
  Engine::Ref<Engine::Text> headerText;
  Engine::Ref<Engine::Text> descriptionText;
};
const Engine::ComponentType<VersusEventTutorialElementController> versusTutorialElementType;

// Explains the event when the player first opens its map.
class VersusEventTutorialAlertController final
    : public GameCore::Features::Alerts::ClosableAlertController<VersusEventTutorialAlert> {
 public:
  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, okButton, elementController); }

 protected:
  void UpdateView() override {
    AddAnswer(*okButton);
    SetCloseAnswer();
    const auto& pages = TheVersusEvent().EventViewConfig().TutorialElements();
    const std::size_t count = std::min(pages.size(), elementController.size());
    for (std::size_t i = 0; i < count; ++i) elementController[i]->SetData(pages[i]);
  }

  void ProcessShow() override {
    ClosableAlertController::ProcessShow();
    TheVersusEvent().State().VersusEventShowed = true;
  }
  void OnHidden() override {
    const auto alert = GetAlert();
    if (alert) GameCore::DelegateUtils::SafeInvoke(alert->OnClose);
    ClosableAlertController::OnHidden();
  }

 private:
  Engine::Ref<Engine::Button> okButton;
  std::vector<Engine::Ref<VersusEventTutorialElementController>> elementController;
};

const GameCore::Features::Alerts::AlertView<VersusEventTutorialAlertController> versusTutorialAlertView(
    "versusEventTutorialAlertTemplate", "");

}  // namespace
}  // namespace Quenvale::Clans
