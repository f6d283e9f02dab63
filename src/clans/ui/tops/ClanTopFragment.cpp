// The page of the tops: clans or players, by region and period, and the search for a clan.

#include "clans/service/player/PlayerProfileCache.h"
#include "clans/ui/ClanFragment.h"
#include "clans/ui/tops/ClanTopFilterSelectorController.h"
#include "clans/ui/tops/ClanTopListController.h"
#include "clans/ui/tops/PlayerTopListController.h"
#include "clans/ui/tops/SearchingController.h"
#include "clans/ui/tops/TopSwitchController.h"
#include "clans/ui/widgets/CountryTopView.h"
#include "libs/ui/ScreenOrientationExtensions.h"
#include "scene/ComponentType.h"
#include "ui/fragments/FragmentToOpen.h"
#include "ui/localization/LocalizationFeature.h"
#include "widgets/Toggle.h"

namespace Quenvale::Clans {
namespace {

using GameCore::Block;
using GameCore::Features::Localization::Modificator;
using GameCore::Features::Localization::TheTexts;
using GameCore::Features::Screens::Fragments::FragmentOpener;

// The head of the page, above the lists: its title, a button to found a clan, and the strongest countries if
// the clans of the whole world are shown.
class ClanTopHeaderController final : public Engine::Component {
 public:
  Engine::Ref<Engine::Button> createClanButton;

  void SwitchTop(TopType type, TopTargetType target);
  void UpdateCountriesTop(const std::vector<CountryTopEntry>& countriesEntry);
  void ShowSearch(bool isSearching);

  void Describe(Engine::Fields& field) override {
    ENGINE_FIELDS(field, titleText, countryTopViews, searchContainers, topContainers, countryTopContainer,
                  createClanContainer, createClanButton);
  }

 protected:
  void OnStart() override { UpdateTitle(); }

 private:
  void UpdateView();
  void UpdateTitle();

  Engine::Ref<Engine::Text> titleText;
  std::vector<Engine::Ref<CountryTopView>> countryTopViews;
  std::vector<Engine::Ref<Engine::SceneObject>> searchContainers;
  std::vector<Engine::Ref<Engine::SceneObject>> topContainers;
  Engine::Ref<Engine::SceneObject> countryTopContainer;
  Engine::Ref<Engine::SceneObject> createClanContainer;
  bool isWorldOfClans = false;
  bool hasCountryTop = false;
  bool searchStarted = false;
};

class TopTargetSwitchController final : public Engine::Component {
 public:
  Engine::Event<TopTargetType> TopTargetTypeChanged;

  void ReloadValues(TopTargetType type) {
    clansTop->SetIsOnWithoutNotice(type == TopTargetType::Clans);
    playersTop->SetIsOnWithoutNotice(type == TopTargetType::Players);
  }

  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, clansTop, playersTop); }

 protected:
  void OnCreated() override {
    clansTop->ValueChanged.Add(*this, [this](bool isOn) {
      if (isOn) TopTargetTypeChanged.Raise(TopTargetType::Clans);
    });
    playersTop->ValueChanged.Add(*this, [this](bool isOn) {
      if (isOn) TopTargetTypeChanged.Raise(TopTargetType::Players);
    });
  }

 private:
  Engine::Ref<Engine::Toggle> clansTop;
  Engine::Ref<Engine::Toggle> playersTop;
};

class ClanTopFragment final : public ClanFragment, public TopListHost {
 public:
  ClanFragmentKind Kind() const override { return ClanFragmentKind::ClanTop; }

  void OnListUpdateStarted() override { StartLoading(loaderBackgroundColor); }
  void OnListUpdateFinished() override { FinishLoading(); }
  void OnListUpdateFailed(Block<> repeat) override {
    FinishLoading([this, repeat] { ShowError(repeat); });
  }
  void OnTypeShown(TopType type) override;

  void Describe(Engine::Fields& field) override {
    ENGINE_FIELDS(field, loaderBackgroundColor, headerController, clanTopList, playerTopList, searching,
                  topTargetSwitch, topFilterSelector, topSwitch);
  }

 protected:
  void OnCreated() override;
  void GotFocus() override { ShowOwnMarks(); }
  void LostFocus() override { ShowOwnMarks(); }
  bool BackRequest() override { return CloseSearch(); }
  bool ProcessBackPress() override { return CloseSearch() || ClanFragment::ProcessBackPress(); }
  void OnFrame() override { KeepHeadFree(); }

 private:
  void KeepHeadFree();
  void FollowLists();
  void FollowFilters();
  void FollowSearch();
  void ShowCountries();
  std::string ClanId() const { return State().IsUserInClan() ? State().Clan()->Id : ""; }
  void OnClanChanged();
  void OnTabChanged(TopTargetType target);
  void ShowTarget(TopTargetType target);
  void ShowOwnMarks();
  bool CloseSearch();

  Engine::Color loaderBackgroundColor;
  Engine::Ref<ClanTopHeaderController> headerController;
  Engine::Ref<ClanTopListController> clanTopList;
  Engine::Ref<PlayerTopListController> playerTopList;
  Engine::Ref<SearchingController> searching;
  Engine::Ref<TopTargetSwitchController> topTargetSwitch;
  Engine::Ref<ClanTopFilterSelectorController> topFilterSelector;
  Engine::OptionalRef<TopSwitchController> topSwitch;  // the regions once more, as toggles
  TopTargetType topTargetType = TopTargetType::Clans;
  std::string clanId;  // of the player
};

constexpr float kTitleHeight = 56;  // the loader and the error leave this much free at the top

const Engine::ComponentType<ClanTopHeaderController> clanTopHeaderControllerType;
const Engine::ComponentType<TopTargetSwitchController> topTargetSwitchControllerType;
const Engine::ComponentType<ClanTopFragment> clanTopFragmentType;
const FragmentOpener clanTopOpener(ClanFragmentKind::ClanTop, "clans/ClanTopPage");

void ClanTopHeaderController::SwitchTop(TopType type, TopTargetType target) {
  isWorldOfClans = type == TopType::World && target == TopTargetType::Clans;
  UpdateView();
}

void ClanTopHeaderController::UpdateCountriesTop(const std::vector<CountryTopEntry>& countriesEntry) {
  const auto& countries = *TheClans().Settings().profileConfiguration.countries;
  for (std::size_t i = 0; i < countryTopViews.size(); ++i) {
    const bool isFilled = i < countriesEntry.size();
    countryTopViews[i]->Object().SetActive(isFilled);
    if (!isFilled) continue;
    const std::string& code = countriesEntry[i].name;
    countryTopViews[i]->SetView(countries[code], TheTexts().Get(code));
  }
  hasCountryTop = !countriesEntry.empty();
  UpdateView();
}

void ClanTopHeaderController::ShowSearch(bool isSearching) {
  searchStarted = isSearching;
  UpdateView();
}

void ClanTopHeaderController::UpdateView() {
  for (const auto& container : searchContainers) container->SetActive(searchStarted);
  for (const auto& container : topContainers) container->SetActive(!searchStarted);
  countryTopContainer->SetActive(!searchStarted && isWorldOfClans && hasCountryTop);
  createClanContainer->SetActive(!searchStarted && !TheClans().State().IsUserInClan());
  UpdateTitle();
}

// In a wide window, the title makes room for the search.
void ClanTopHeaderController::UpdateTitle() {
  if (!GameCore::InLandscapeOrientation()) return;
  titleText->Object().SetActive(!searchStarted);
  const char* key = TheClans().State().IsUserInClan() ? "CLANS_TOPS" : "CLANS_CLANS";
  titleText->SetText(TheTexts().Get(key, Modificator::ToUpper));
}

void ClanTopFragment::OnCreated() {
  const auto options = OptionsAs<ClanTopOptions>();
  const ClanTopOptions shown = options ? *options : ClanTopOptions();
  FollowLists();
  FollowFilters();
  FollowSearch();
  ShowCountries();
  clanId = ClanId();
  State().OnClanChanged.Add(*this, [this](const auto&) { OnClanChanged(); });
  headerController->createClanButton->Clicked.Add(*this, [this] {
    if (!State().IsUserInClan()) ShowClanEdit(System(), Engine::Bound(*this, [this] { CloseRequest(); }));
  });
  clanTopList->SwitchToType(shown.Type, true, false);
  playerTopList->SwitchToType(shown.Type, true, false);
  ShowTarget(shown.Target);
}

void ClanTopFragment::FollowLists() {
  clanTopList->SetHost(*this);
  playerTopList->SetHost(*this);
  clanTopList->OnSelected.Add(*this, [this](const auto& clan) { ShowClanInfo(System(), clan); });
  playerTopList->OnSelected.Add(*this, [this](const std::string& id) { ShowPlayerInfo(System(), id); });
  clanTopList->OnCountriesTopCome.Add(
      *this, [this](const auto& countries) { headerController->UpdateCountriesTop(countries); });
}

void ClanTopFragment::FollowFilters() {
  topTargetSwitch->TopTargetTypeChanged.Add(*this, [this](TopTargetType target) { OnTabChanged(target); });
  const auto switchType = [this](TopType type) {
    clanTopList->SwitchToType(type, false, true);
    playerTopList->SwitchToType(type, false, true);
  };
  topFilterSelector->TopTypeChanged.Add(*this, switchType);
  if (topSwitch) topSwitch->OnTopTypeChanged.Add(*this, switchType);
  topFilterSelector->DateTypeChanged.Add(*this, [this](DateType type) {
    clanTopList->SwitchToDateType(type, false, true);
    playerTopList->SwitchToDateType(type, false, true);
  });
}

void ClanTopFragment::FollowSearch() {
  searching->OnSearchingStarted.Add(*this, [this] {
    headerController->ShowSearch(true);
    clanTopList->OnStartSearching();
  });
  searching->OnSearchParamsChanged.Add(
      *this, [this](const ClanSearch& search) { clanTopList->OnSearchParamsChanged(search); });
  searching->OnSearchingFinished.Add(*this, [this] {
    headerController->ShowSearch(false);
    clanTopList->OnFinishSearching();
  });
  headerController->ShowSearch(false);
}

void ClanTopFragment::ShowCountries() {
  const auto& countries = *Core().Settings().profileConfiguration.countries;
  const std::string own = State().ProfileCache()->LocalPlayer()->Country();
  const std::string ofClan = State().IsUserInClan() ? State().Clan()->Country : "";
  std::vector<std::string> important = {own};
  if (!ofClan.empty() && ofClan != own) important.push_back(ofClan);
  searching->Inject(countries, own, important);
  topFilterSelector->SetCountries(countries, own, ofClan);
}

// State().OnClanChanged is also raised if the clan is still the same.
void ClanTopFragment::OnClanChanged() {
  const std::string newId = ClanId();
  if (std::exchange(clanId, newId) == newId) return;
  clanTopList->InvalidateCache();
  topFilterSelector->SetCountries(*Core().Settings().profileConfiguration.countries,
                                  State().ProfileCache()->LocalPlayer()->Country(),
                                  State().IsUserInClan() ? State().Clan()->Country : "");
  if (CloseSearch()) return;
  headerController->ShowSearch(false);
  clanTopList->ReloadTop();
  playerTopList->ReloadTop();
}

void ClanTopFragment::OnTabChanged(TopTargetType target) {
  if (clanTopList->CanChangeController() || playerTopList->CanChangeController()) return ShowTarget(target);
  topTargetSwitch->ReloadValues(topTargetType);
}

void ClanTopFragment::ShowTarget(TopTargetType target) {
  topTargetType = target;
  topTargetSwitch->ReloadValues(target);
  topFilterSelector->SetTarget(target);
  searching->SetSearchButtonsActive(target == TopTargetType::Clans);
  if (target == TopTargetType::Clans) {
    playerTopList->HideRoot();
    clanTopList->ShowRoot();
  } else {
    clanTopList->HideRoot();
    playerTopList->ShowRoot();
  }
}

void ClanTopFragment::OnTypeShown(TopType type) {
  topFilterSelector->ResetTopType(type);
  if (topSwitch) topSwitch->ResetTopType(type, true);
  headerController->SwitchTop(type, topTargetType);
}

// Keeps the loader and the error below the page's head, which the player can still use.
void ClanTopFragment::KeepHeadFree() {
  const Engine::RectTransform& page = Frame().Container().Rect();
  const Engine::Rectangle area = page.WorldRect();
  const float head = (area.max.y - headerController->Object().Rect().WorldRect().min.y) / area.Size().y;
  Frame().Covered().Rect().SetOffsetMax({0, std::min(kTitleHeight - head * page.Size().y, 0.0f)});
}

void ClanTopFragment::ShowOwnMarks() {
  clanTopList->ShowOwnMark();
  playerTopList->ShowOwnMark();
}

bool ClanTopFragment::CloseSearch() {
  if (!searching->IsSearchEnabled()) return false;
  searching->CloseSearch();
  return true;
}

}  // namespace
}  // namespace Quenvale::Clans
