// Buttons that open the clans, and a panel with parts of their screens.

#include <vector>

#include "clans/service/core/ClansFeature.h"
#include "clans/ui/kit/BottomPanelController.h"
#include "clans/ui/kit/ClanBlockView.h"
#include "clans/ui/kit/ContextController.h"
#include "clans/ui/kit/EdgeAnchoredMark.h"
#include "clans/ui/kit/HintController.h"
#include "clans/ui/kit/PhotoController.h"
#include "clans/ui/kit/PullToRefresh.h"
#include "clans/ui/widgets/CountryTopView.h"
#include "host/HostButton.h"
#include "host/HostGame.h"
#include "motion/Motion.h"
#include "scene/ComponentType.h"
#include "ui/screens/ScreensFeature.h"
#include "ui/screens/panels/CorePanel.h"

namespace Host {
namespace {

using namespace Quenvale::Clans;
using Engine::Ref;
namespace Screens = Quenvale::GameCore::Features::Screens;

class KitPanel final : public Screens::Panels::CorePanel {
 public:
  void Describe(Engine::Fields& field) override {
    ENGINE_FIELDS(field, rows, pull, menu, hint, mark, bottomPanel, photo, country);
    ENGINE_FIELDS(field, menuButton, hintButton, markButton, panelButton, photoButton, plateButton);
  }

 protected:
  void OnCreated() override;

 private:
  void ShowRows();
  void ShowMenu();

  std::vector<Ref<ClanBlockViewController>> rows;
  Ref<PullToRefresh> pull;
  Ref<ContextController> menu;
  Ref<HintController> hint;
  Ref<EdgeAnchoredMark> mark;
  Ref<BottomPanelController> bottomPanel;
  Ref<PhotoController> photo;
  Ref<CountryTopView> country;
  Ref<Engine::Button> menuButton;
  Ref<Engine::Button> hintButton;
  Ref<Engine::Button> markButton;
  Ref<Engine::Button> panelButton;
  Ref<Engine::Button> photoButton;
  Ref<Engine::Button> plateButton;
  bool isHintOn = false;
  std::int64_t place = 0;  // of the first row; grows with each load
};

const Engine::ComponentType<KitPanel> kitPanelType;

void KitPanel::OnCreated() {
  menu->Inject(TheClans().PlayerCore().ProfileCache(), TheClans().ProfileIcons());
  country->SetView((*TheClans().PlayerCore().ProfileConfiguration().countries)["nz"], "New Zealand");
  mark->Hide(true);
  menuButton->Clicked.Add(*this, [this] { ShowMenu(); });
  hintButton->Clicked.Add(*this, [this] {
    isHintOn = !isHintOn;
    hint->ShowHint(isHintOn, "Off now.", "On now.");
  });
  markButton->Clicked.Add(*this, [this] { mark->Showed() ? mark->Hide() : mark->Show(); });
  panelButton->Clicked.Add(*this, [this] { bottomPanel->OpenPanel({}); });
  photoButton->Clicked.Add(*this, [this] { photo->Show(); });
  plateButton->Clicked.Add(*this, [] { OpenPanel("kit/Plate"); });
  pull->OnRefreshStarted().Add(*this, [this] {
    Engine::AfterRealTime(*this, 1, [this] {
      ++place;
      ShowRows();
      pull->FinishRefresh();
    });
  });
  ShowRows();
}

void KitPanel::ShowRows() {
  constexpr const char* kTitles[] = {"The Night Owls", "Ten Thousand Embers of the", "<b>Wolves</b>"};
  for (std::size_t i = 0; i < rows.size(); ++i) {
    const auto clan = std::make_shared<Clan>();
    clan->Title = kTitles[i];
    clan->Country = "nz";
    clan->Amount = 12;
    clan->Capacity = 30;
    clan->IsPublic = i != 1;
    clan->Icon = std::make_shared<Quenvale::GameCore::PredefinedIcon>(static_cast<std::int32_t>(i) + 1);
    rows[i]->Inject(*TheClans().State().ClanCache(), TheClans().ClanIcons(),
                    TheClans().Settings().scoreIconPack);
    rows[i]->SetData(clan, place + static_cast<std::int64_t>(i), 1234567);
    rows[i]->Marks()->SetData(i == 0, i == 2, true);
  }
}

void KitPanel::ShowMenu() {
  Menu::Builder builder(menu->Preferences());
  builder.AddPlayerMenuItem(Engine::The<HostPlayer>().record.Id, {}, true);
  builder.AddAnswerItem({});
  builder.AddPromoteItem({});
  builder.AddKickItem({});
  menu->ShowContextMenu(builder.Build(), menuButton->Object().Rect().WorldRect().Center());
}

Screens::ICoreScreensSystem& System() {
  return GetFeature<Screens::ScreensFeature>().CoreScreensSystem();
}

const HostButton registration("Clans", "Register", [] { System().OpenRegistration({}); });
const HostButton profile("Clans", "Profile",
                         [] { System().OpenFragment(Screens::PlayerFragmentKind::Player); });
const HostButton landing("Clans", "Landing", [] { GetFeature<Screens::ScreensFeature>().OpenClans(); });
const HostButton kit("Clans", "Kit", [] { OpenPanel("kit/Kit"); });

}  // namespace
}  // namespace Host
