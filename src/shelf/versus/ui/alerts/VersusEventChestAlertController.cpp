#include "core/host/QVGC.h"
#include "core/results/DelegateUtils.h"
#include "shelf/versus/VersusEvent.h"
#include "shelf/versus/ui/alerts/VersusEventAlerts.h"
#include "shelf/versus/ui/alerts/VersusEventAwards.h"
#include "text/Format.h"
#include "ui/alerts/AlertView.h"
#include "ui/alerts/AlertsFeature.h"
#include "ui/alerts/ClosableAlertController.h"
#include "ui/localization/LocalizationFeature.h"
#include "ui/screens/ScreensFeature.h"
#include "ui/widgets/CatalogSpriteView.h"
#include "widgets/Text.h"

namespace Quenvale::Clans {
namespace {

using GameCore::Features::Localization::Modificator;
using GameCore::Features::Localization::TheTexts;

class VersusEventChestAlertController final
    : public GameCore::Features::Alerts::ClosableAlertController<VersusEventChestAlert> {
 public:
  void Describe(Engine::Fields& field) override {
    ENGINE_FIELDS(field, okButton, okText, okLocalizationKey, takeLocalizationKey, backgroundView,
                  chestParent, headerText, awards, placeLocalizationKey);
  }

 protected:
  void OnCreated() override {
    ClosableAlertController::OnCreated();
    okButton->Clicked.Add(*this, [this] { ProcessClose(); });
  }

  void UpdateView() override {
    const VersusEventChestAlert& alert = *GetAlert();
    headerText->SetText(
        Engine::Format(TheTexts().Get(placeLocalizationKey, Modificator::ToUpper), alert.Place));
    const std::string& key = alert.IsRewardInfo() ? okLocalizationKey : takeLocalizationKey;
    okText->SetText(TheTexts().Get(key, Modificator::ToUpper));
    ShowChest(*chestParent, alert.Place, alert.ChestEntity);
    awards->Inject(TheVersusEvent().EventViewConfig().AwardsConfig(), alert.ChestEntity);
    awards->Initialize();
  }

  void ProcessShow() override { Run(ShowWithBackground()); }

  // The player has the rewards already, so the back key works like the button.
  void ProcessClose() override {
    if (!Showed()) return;
    const auto alert = GetAlert();
    Hide();
    if (alert->IsRewardInfo()) return;
    alert->GetBlock();
    GameCore::QVGC::Features()
        ->GetFeature<GameCore::Features::Screens::ScreensFeature>()
        .CoreScreensSystem()
        .CloseCurrentPanel();
    Alerts()->CloseAllAlerts();
  }
  void OnClosedFromOutside() override { GameCore::DelegateUtils::SafeInvoke(GetAlert()->GetBlock); }

 private:
  Engine::Task<> ShowWithBackground() {
    const auto& backgrounds = TheVersusEvent().EventViewConfig().BackgroundsConfig();
    auto picture = backgrounds.chestBackground;
    co_await backgroundView->SetSprite(picture.TransientInstance());
    if (Showed()) ClosableAlertController::ProcessShow();
  }

  Engine::Ref<Engine::Button> okButton;
  Engine::Ref<Engine::Text> okText;
  std::string okLocalizationKey;
  std::string takeLocalizationKey;
  Engine::Ref<GameCore::Views::CatalogSpriteView> backgroundView;
  Engine::Ref<Engine::SceneObject> chestParent;
  Engine::Ref<Engine::Text> headerText;
  Engine::Ref<VersusEventAwardsSpawnController> awards;
  std::string placeLocalizationKey;
};

const GameCore::Features::Alerts::AlertView<VersusEventChestAlertController> versusChestAlertView(
    "versusEventChestAlertTemplate", "");

}  // namespace
}  // namespace Quenvale::Clans
