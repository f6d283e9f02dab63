#include "clans/ui/MemberFragment.h"

#include "clans/service/player/PlayerProfileCache.h"
#include "clans/ui/kit/AlertsBuilder.h"
#include "clans/ui/kit/PlayerTexts.h"
#include "core/results/Logger.h"
#include "events/Bound.h"
#include "text/Format.h"
#include "ui/alerts/AlertsFeature.h"
#include "ui/notifications/NotificationsFeature.h"

namespace Quenvale::Clans {

using GameCore::Block;
using GameCore::FailBlock;
using GameCore::Features::Notifications::NotificationsFeatureExtensions;

void MemberFragment::Log(const char* action, std::int64_t code, const std::string& message) const {
  GameCore::Logger::Log("Clans", Engine::Format("{0}: {1}; {2}", action, code, message));
}

void MemberFragment::PromoteUserRequest(const SharedUser& user) {
  StartLoading();
  Core().PromotePlayer(user->Id, Engine::Bound(*this, [this] { ReloadClan(); }),
                       Failure("PromoteUserRequest", "CLANS_NOTIF_ERROR_PROMOTE_PLAYER",
                               [this, user] { PromoteUserRequest(user); }));
}

void MemberFragment::DemoteUserRequest(const SharedUser& user) {
  StartLoading();
  Core().DemotePlayer(user->Id, Engine::Bound(*this, [this] { ReloadClan(); }),
                      Failure("DemoteUserRequest", "CLANS_NOTIF_ERROR_DEMOTE_PLAYER",
                              [this, user] { DemoteUserRequest(user); }));
}

void MemberFragment::KickUserRequest(const SharedUser& user) {
  const std::string name = PlayerTexts::NameOf(*State().ProfileCache()->GetCachedPlayer(user->Id));
  RaiseAlert(
      AlertsBuilder::CreateKickUserAlert(name, Engine::Bound(*this, [this, user] { KickUser(user->Id); })));
}

void MemberFragment::KickUser(const std::string& playerId) {
  StartLoading();
  const auto fail = [this](std::int64_t code, const std::string& message) {
    const bool isLimit = code == ClanErrorCodes::KickFromClanLimitReachedErrorCode;
    Failure("KickUserRequest",
            isLimit ? "CLANS_NOTIF_ERROR_KICK_USER_LIMIT_REACHED" : "CLANS_NOTIF_ERROR_KICK_USER",
            {})(code, message);
  };
  Core().KickFromClan(playerId, Engine::Bound(*this, [this] { ReloadClan(); }), Engine::Bound(*this, fail));
}

FailBlock MemberFragment::Failure(const char* action, const char* textKey, Block<> repeat) {
  return Engine::Bound(*this, [=, this](std::int64_t code, const std::string& message) {
    Log(action, code, message);
    if (Disposed()) return;
    NotificationsFeatureExtensions::ShowWarning(textKey);
    ShowOutcome(repeat);
  });
}

void MemberFragment::ShowOutcome(Block<> repeat) {
  if (State().Validated()) return ReloadClan();
  FinishLoading([this, repeat] {
    if (repeat) ShowError(repeat);
  });
}

}  // namespace Quenvale::Clans
