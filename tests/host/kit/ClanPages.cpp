// Pages of the clans to which no button of the game leads.

#include "clans/modules/PingManager.h"
#include "clans/service/core/ClansFeature.h"
#include "clans/service/player/PlayerProfileCache.h"
#include "clans/ui/profile/ProfilePingController.h"
#include "clans/ui/tops/BaseTopFragment.h"
#include "clans/ui/tops/ClanTopRollable.h"
#include "host/HostButton.h"
#include "host/HostGame.h"
#include "scene/ComponentType.h"
#include "scene/SceneObject.h"
#include "ui/fragments/FragmentToOpen.h"
#include "ui/screens/ScreensFeature.h"
#include "ui/screens/panels/CorePanel.h"
#include "widgets/Text.h"

namespace Host {
namespace {

using namespace Quenvale::Clans;
namespace Screens = Quenvale::GameCore::Features::Screens;

// A top of numbers, not of players. Its tabs count in steps of one, two and three.
class StepsFragment final : public BaseTop::BaseTopFragment {
 public:
  std::int32_t FragmentId() const override {
    return Screens::Utils::FragmentKindUtils::GetFragmentId(Screens::ClanFragmentKind::League);
  }

  void Describe(Engine::Fields& field) override {
    BaseTopFragment::Describe(field);
    ENGINE_FIELDS(field, rows, more);
  }

 protected:
  void OnCreated() override {
    more->Clicked.Add(*this, [this] { ShowCircleLoader(); });
  }
  void SwitchTop(int index, bool) override {
    step = index + 1;
    count = 0;
    rows->SetText("");
    OnCircleLoaderShowed();
  }
  void OnCircleLoaderShowed() override {
    std::string text = rows->GetText();
    for (const int end = count + 5; count < end;) text += std::to_string(++count * step) + "\n";
    rows->SetText(text);
    HideCircleLoader();
  }

 private:
  Engine::Ref<Engine::Text> rows;
  Engine::Ref<Engine::Button> more;
  int step = 1;
  int count = 0;
};

const Engine::ComponentType<StepsFragment> stepsFragmentType;
const Screens::Fragments::FragmentOpener stepsOpener(Screens::ClanFragmentKind::League, "kit/Steps");

// Calls the first of the player's clan mates.
class CallPanel final : public Screens::Panels::CorePanel {
 public:
  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, ping, mate); }

 protected:
  void OnCreated() override {
    const IState& state = TheClans().State();
    ping->Object().SetActive(state.IsMember());
    if (!state.IsMember()) return;
    ping->Inject(*state.ClanModules().Find<PingManager>());
    const auto& users = state.Clan()->Users;
    const bool isFirst = state.IsCurrentUser(users.front().get());
    const auto profile = state.ProfileCache()->GetCachedPlayer(users[isFirst ? 1 : 0]->Id);
    mate->SetText(profile->Nickname());
    ping->UpdateView(profile, state.Clan());
  }

 private:
  Engine::Ref<ProfilePingController> ping;
  Engine::Ref<Engine::Text> mate;
};

const Engine::ComponentType<CallPanel> callPanelType;

// A header for tops that rolls up when the search opens.
class RollingPanel final : public Screens::Panels::CorePanel {
 public:
  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, head, searching, back); }

 protected:
  void OnCreated() override {
    const auto& countries = *TheClans().Settings().profileConfiguration.countries;
    searching->Inject(countries, "nz", {});
    head->TopSwitch().ResetTopType(TopType::Local, true);
    head->Inject(*searching, "nz");
    head->UpdateCountriesTop({{.name = "nz"}, {.name = "ru"}});
    back->Clicked.Add(*this, [this] { searching->CloseSearch(); });
  }

 private:
  Engine::Ref<ClanTopRollable> head;
  Engine::Ref<SearchingController> searching;
  Engine::Ref<Engine::Button> back;
};

const Engine::ComponentType<RollingPanel> rollingPanelType;

template <auto kind>
void Open() {
  GetFeature<Screens::ScreensFeature>().CoreScreensSystem().OpenFragment(kind);
}

const HostButton requests("Clans", "Requests", Open<Screens::ClanFragmentKind::ClanJoinRequests>);
const HostButton call("Clans", "Call", [] { OpenPanel("kit/Call"); });
const HostButton rolling("Clans", "Rolling head", [] { OpenPanel("kit/Rolling"); });
const HostButton steps("Clans", "Steps", Open<Screens::ClanFragmentKind::League>);
const HostButton tops("Clans", "Tops", [] {
  GetFeature<Screens::ScreensFeature>().CoreScreensSystem().OpenCustomFragment("tops");
});

}  // namespace
}  // namespace Host
