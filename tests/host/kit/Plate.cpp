// The upright plate of a clan, and some small widgets.

#include "clans/ui/landing/ClanInfoPlate.h"
#include "clans/ui/landing/TabBarController.h"
#include "clans/ui/widgets/ClanPlateDataFoldController.h"
#include "clans/ui/widgets/CloseKeyboardButtons.h"
#include "libs/platform/KeyboardUtility.h"
#include "scene/ComponentType.h"
#include "ui/screens/panels/CorePanel.h"
#include "widgets/Button.h"

namespace Host {
namespace {

using namespace Quenvale::Clans;
using Engine::Ref;

class PlatePanel final : public Quenvale::GameCore::Features::Screens::Panels::CorePanel {
 public:
  void Describe(Engine::Fields& field) override {
    ENGINE_FIELDS(field, plate, fold, tabs, requestsButton, foldButton, unfoldButton, closeKeyboard);
  }

 protected:
  void OnCreated() override;
  void Showed() override { ShowPlate(); }

 private:
  void ShowPlate();

  Ref<ClanInfoPlate> plate;
  Ref<ClanPlateDataFoldController> fold;
  Ref<TabBarController> tabs;
  Ref<Engine::Button> requestsButton;
  Ref<Engine::Button> foldButton;
  Ref<Engine::Button> unfoldButton;
  Ref<FloatingCloseKeyboardButton> closeKeyboard;
  int requests = 0;
};

const Engine::ComponentType<PlatePanel> platePanelType;

void PlatePanel::OnCreated() {
  tabs->Validate();
  requestsButton->Clicked.Add(*this, [this] {
    requests = requests > 0 ? 0 : 3;
    ShowPlate();
  });
  foldButton->Clicked.Add(*this, [this] {
    fold->MoveToOrigin(1);
    foldButton->SetInteractable(false);
  });
  unfoldButton->Clicked.Add(*this, [this] {
    fold->ResetToStart();
    foldButton->SetInteractable(true);
  });
  if (auto* heightRatioChanged = Quenvale::GameCore::KeyboardUtility::OnKeyboardHeightRatioChanged()) {
    heightRatioChanged->Add(*this, [this](float ratio) {
      closeKeyboard->UpdatePosition(Object().Rect().Size().y * ratio * 0.1f);
    });
  }
}

// The player is second of three, and his clan has risen in the top.
void PlatePanel::ShowPlate() {
  Clan clan{.Title = "The Night Owls", .Amount = 3, .WorldPlace = 4, .OldPlace = 9, .JoinRequests = requests};
  for (const char* id : {"1", "2", "3"}) {
    clan.Users.push_back(std::make_shared<ClanUser>(ClanUser{.Id = id, .Role = ClanRole::Moderator}));
  }
  plate->Object().SetActive(true);
  plate->UpdateViews(clan, *clan.Users[1]);
}

}  // namespace
}  // namespace Host
