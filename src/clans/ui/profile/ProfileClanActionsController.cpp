/*
 * Decides which buttons a player gets on a clan mate's page and which of them are locked. SetData
 * stores its three objects, and UpdateView derives the view from them and the current clan state,
 * so it can run again after a ping or a finished wait. Promote, demote and kick are only raised as
 * events for the owner, while a ping is sent from here through PingManager. Between two queries
 * OnFrame counts the wait down locally.
 */
#include "clans/ui/profile/ProfileClanActionsController.h"

#include "application/Application.h"
#include "clans/service/core/ClansFeature.h"
#include "core/results/Logger.h"
#include "events/Bound.h"
#include "frame/Clock.h"
#include "libs/text/DateUtils.h"
#include "scene/ComponentType.h"
#include "text/Format.h"

namespace Quenvale::Clans {
namespace {

const Engine::ComponentType<ProfileClanActionButtonController> profileClanActionButtonControllerType;
const Engine::ComponentType<ProfileClanActionsController> profileClanActionsControllerType;

PingManager& Pings() {
  return *TheClans().State().ClanModules().Find<PingManager>();
}

}  // namespace

void ProfileClanActionButtonController::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, button, icon, text, timerText, normalBackgroundObject, lockedBackgroundObject,
                normalColor, lockedColor);
}

// Shows `time` in place of the button's text, unless it is empty.
void ProfileClanActionButtonController::Show(bool isOpen, const std::string& time) {
  button->SetInteractable(isOpen);
  icon->SetColor(isOpen ? normalColor : lockedColor);
  text->SetColor(isOpen ? normalColor : lockedColor);
  normalBackgroundObject->SetActive(isOpen);
  lockedBackgroundObject->SetActive(!isOpen);
  text->Object().SetActive(time.empty());
  // Only the ping button is ever given a time here, so the others can do without this label.
  if (!timerText) return;
  timerText->Object().SetActive(!time.empty());
  timerText->SetText(time);
}

void ProfileClanActionsController::OnCreated() {
  pingButton->OnButtonClicked().Add(*this, [this] { OnPingButtonClicked(); });
  promoteButton->OnButtonClicked().Add(*this, [this] { OnPromote.Raise(); });
  demoteButton->OnButtonClicked().Add(*this, [this] { OnDemote.Raise(); });
  kickButton->OnButtonClicked().Add(*this, [this] { OnKick.Raise(); });
}

void ProfileClanActionsController::SetData(std::shared_ptr<Clan> newClan, std::shared_ptr<ClanUser> newUser,
                                           std::shared_ptr<const GameServer::IPlayerProfile> newProfile) {
  clan = std::move(newClan);
  otherUser = std::move(newUser);
  profile = std::move(newProfile);
  UpdateView();
}

void ProfileClanActionsController::UpdateView() {
  const IState& state = TheClans().State();
  // The check for a user comes before his role is read, because SetData accepts null.
  const bool areMates = state.IsMember() && state.IsUserClan(clan.get()) && otherUser &&
                        ClanRoleUtils::IsClanMember(otherUser->Role) && !state.IsCurrentUser(otherUser.get());
  buttonsRoot->SetActive(areMates);
  if (!areMates) return;

  const auto show = [](const auto& button, bool isOpen) {
    isOpen ? button->SetNormalView() : button->SetLockedView();
  };
  const bool isLeader = ClanRoleUtils::IsModerator(otherUser->Role);
  show(promoteButton, state.IsAdministrator() && !isLeader);
  show(demoteButton, state.IsAdministrator() && isLeader);
  // A moderator can kick a plain member but not another moderator; an administrator can kick
  // either.
  show(kickButton, state.IsAdministrator() || (state.IsModerator() && !isLeader));
  UpdatePingView();
}

void ProfileClanActionsController::UpdatePingView() {
  // Cleared first, so that only a wait reported by this query keeps OnFrame counting.
  timer.reset();
  // Until a profile is set the button stays locked, which also keeps OnPingButtonClicked from
  // dereferencing null.
  if (!profile) return pingButton->SetLockedView();
  const PingAvailability ping = Pings().CanPingPlayer(profile->Id(), *clan);
  if (ping.TimeLeft) {
    timer = static_cast<float>(*ping.TimeLeft);
    pingButton->SetLockedTimeView(GameCore::DateUtils::BuildHHMMSS(*timer));
  } else if (ping.Available) {
    pingButton->SetNormalView();
  } else {
    pingButton->SetLockedView();
  }
}

void ProfileClanActionsController::OnFrame() {
  if (!timer) return;
  *timer -= Engine::The<Engine::Clock>().FrameTime();
  // The end of the countdown doesn't unlock the button by itself: PingManager is asked again and
  // may report another wait.
  if (*timer <= 0) return UpdateView();
  pingButton->SetLockedTimeView(GameCore::DateUtils::BuildHHMMSS(*timer));
}

void ProfileClanActionsController::OnPingButtonClicked() {
  const auto fail = [](std::int64_t code, const std::string& message) {
    GameCore::Logger::Log("Ping", Engine::Format("Ping failed with code {0}: {1}", code, message));
  };
  // Success refreshes the view, so a wait that begins with this ping shows up. A failure is only
  // logged.
  Pings().PingPlayer(*profile, *clan, Engine::Bound(*this, [this] { UpdateView(); }), fail);
}

}  // namespace Quenvale::Clans
