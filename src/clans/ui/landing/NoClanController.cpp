#include "clans/ui/landing/NoClanController.h"

#include "clans/service/core/ClansFeature.h"
#include "clans/service/player/PlayerProfileCache.h"
#include "clans/service/player/PlayerValidationHelper.h"
#include "clans/ui/landing/LandingClanPanel.h"
#include "core/results/Logger.h"
#include "events/Bound.h"
#include "scene/ComponentType.h"
#include "text/Format.h"

namespace Quenvale::Clans {
namespace {

const Engine::ComponentType<NoClanController> noClanControllerType;

constexpr std::string_view kNoClanTag = "NoClanController";

}  // namespace

void NoClanController::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, newbiePanel, kickedPanel, disbandedPanel, clanRequestPanel, kickedViews,
                clanDisbandedViews, requestClanViews, searchButtonsContainer, createClanButton,
                findClanButton, cancelClanRequestButton);
}

void NoClanController::Inject(LandingClanPanel& newPanel, const FragmentsSystem& newSystem) {
  panel = newPanel;
  system = &newSystem;
}

void NoClanController::OnCreated() {
  createClanButton->Clicked.Add(*this, [this] {
    if (TheClans().State().UserStatus() != UserStatus::InClan) ShowClanEdit(*system);
  });
  LetOpen(findClanButton, ClanFragmentKind::ClanTop, *this,
          [this] { ShowClanTop(*system, TopTargetType::Clans, TopType::Recommendations); });
  cancelClanRequestButton->Clicked.Add(
      *this, [this] { panel->CancelClanRequest(Engine::Bound(*this, [this] { Show(); })); });
  requestClanViews->clanIcon->Inject(TheClans(), TheClans().ClanIcons());
  requestClanViews->pullToRefresh->OnRefreshStarted().Add(*this, [this] { RefreshClanInfoRequest(); });
}

void NoClanController::Show() {
  SwitchStatusPanels();
  RunShowTransition();
}

void NoClanController::SwitchStatusPanels() {
  const IState& state = TheClans().State();
  const UserStatus status = state.UserStatus();
  newbiePanel->SetActive(status == UserStatus::NoClan || status == UserStatus::Left);
  kickedPanel->SetActive(status == UserStatus::Kicked);
  disbandedPanel->SetActive(status == UserStatus::ClanDisbanded);
  clanRequestPanel->SetActive(status == UserStatus::InClan);  // he has only asked to join
  searchButtonsContainer->SetActive(status != UserStatus::InClan);

  if (status == UserStatus::Kicked) SetDataToNoClanViews(*kickedViews);
  if (status == UserStatus::ClanDisbanded) SetDataToNoClanViews(*clanDisbandedViews);
  if (status == UserStatus::InClan && state.Clan()) requestClanViews->clanName->SetText(state.Clan()->Title);
}

void NoClanController::SetDataToNoClanViews(const NoClanViewsContainer& views) {
  const IState& state = TheClans().State();
  if (views.playerName) views.playerName->SetText(state.ProfileCache()->LocalPlayer()->Nickname());
  if (views.clanName) views.clanName->SetText(state.ClanTitle());
  views.clanIcon->SetIcon(state.ClanIcon(), TheClans().ClanIcons());
  if (views.kickerName) ShowKicker(views.kickerName);
}

void NoClanController::ShowKicker(Engine::Ref<Engine::Text> label) {
  const std::string& kicker = TheClans().State().KickerId();
  label->SetText(GameServer::PlayerValidationHelper::PlayerIdToTempNick(kicker));
  const auto showName = [label](const auto& profile) {
    if (!profile->Nickname().empty()) label->SetText(profile->Nickname());
  };
  const auto logFailure = [](std::int64_t code, const std::string& message) {
    GameCore::Logger::Log(kNoClanTag, Engine::Format("SetDataToNoClanViews: {0}; {1}", code, message));
  };
  TheClans().State().ProfileCache()->GetPlayerAsync(kicker, Engine::Bound(*this, showName), logFailure);
}

// The landing itself shows what is new.
void NoClanController::RefreshClanInfoRequest() {
  const auto finish = [this] { requestClanViews->pullToRefresh->FinishRefresh(); };
  panel->ReloadClanInfo(Engine::Bound(*this, finish),
                        Engine::Bound(*this, [finish](auto&&...) { finish(); }));
}

}  // namespace Quenvale::Clans
