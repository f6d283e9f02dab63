#include "clans/service/core/State.h"

#include "clans/service/core/ClanCache.h"
#include "clans/service/core/ClanModules.h"
#include "clans/service/player/PlayerCore.h"

namespace Quenvale::Clans {

State::State(GameServer::PlayerCore& playerCore, Clans::ClanModules& clanModules)
    : playerCore(playerCore), clanModules(clanModules) {}
State::~State() = default;

bool State::Registered() const {
  return saved.registered || playerCore.Registered();
}

bool State::HasPlaceIn(const Clans::Clan& other) const {
  return !other.IsDeleted && other.Amount < other.Capacity && game && other.JoinRequirement <= game->Score();
}

GameServer::PlayerProfileCache* State::ProfileCache() const {
  return playerCore.ProfileCache();
}

Engine::Event<>& State::OnUserRegistered() const {
  return playerCore.UserRegistered;
}

void State::ConnectWithGame(GameCore::IGameAdapter& newGame, GameCore::IAnalyticsAdapter* newAnalytics,
                            std::unique_ptr<Clans::ClanCache> newClanCache) {
  game = &newGame;
  analytics = newAnalytics;
  clanCache = std::move(newClanCache);
}

void State::SetMembership(const ClanUserAnswer& answer, std::shared_ptr<Clans::Clan> newClan) {
  member = answer;
  user = answer.Status == Clans::UserStatus::InClan ? std::make_shared<ClanUser>(answer.User) : nullptr;
  if (clan) clan->OnJoinRequestsCountChanged.Remove(*this);
  clan = std::move(newClan);
  if (clan) {
    clan->AddClanUser(user);
    clan->OnJoinRequestsCountChanged.Add(*this, [this] {
      if (IsModerator()) OnJoinRequestsCountChanged.Raise();
    });
  }
  if (IsModerator()) OnJoinRequestsCountChanged.Raise();
  OnClanChanged.Raise(clan);
}

void State::SetMainInfo(const PlayerMainInfo& info) {
  lastFeedItemId = info.lastEntry;
  SetGlobalChatUnreadedMessageCount(info.globalChatUnread);
  SetUnreadedMessageCount(info.unread);
  events = info.events;
  OnEventsUpdated.Raise(events);
}

void State::SetUnreadedMessageCount(std::int64_t count) {
  if (std::exchange(unreadedMessages, count) != count) OnNewMessagesCountChanged.Raise();
}

void State::SetGlobalChatUnreadedMessageCount(std::int64_t count) {
  if (std::exchange(saved.globalChatUnreaded, count) != count) OnGlobalChatNewMessagesCountChanged.Raise();
}

void State::SetPushesStatus(PushType pushes) {
  saved.pushes = pushes;
  if (user) user->PushesStatus = pushes;
}

void State::FromJson(const Engine::Json& save) {
  Saved read;
  Engine::ReadTolerantly(save, read);
  const std::int64_t unreaded = std::exchange(read.globalChatUnreaded, saved.globalChatUnreaded);
  saved = read;
  SetGlobalChatUnreadedMessageCount(unreaded);
  playerCore.SynchronizeRegistration(saved.registered);
}

Engine::Json State::ToJson() const {
  Saved written = saved;
  written.registered = Registered();
  return Engine::ToJson(written);
}

void State::Saved::Describe(Engine::Fields& field) {
  field("rgstrd", registered);
  field("clnsIntrdcd", clansIntroduced);
  field("pshs_enbld", pushes);
  field("cln_cht_mssgs_cnt", clanChatMessages);
  field("lst_msg_id", globalChatLastItem);
  field("lst_msg_count", globalChatUnreaded);
  owedForFounding.Describe(field, "unpd_cln_cst");
  owedForChange.Describe(field, "unpd_cln_chng");
}

}  // namespace Quenvale::Clans
