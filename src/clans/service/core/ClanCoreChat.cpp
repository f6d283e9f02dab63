// The part of ClanCore that reads and writes the chats.

#include <algorithm>
#include <optional>

#include "application/Application.h"
#include "application/Log.h"
#include "clans/modules/GlobalChat.h"
#include "clans/modules/PingManager.h"
#include "clans/modules/badges/PlayerBadgesStorage.h"
#include "clans/modules/stickers/StickersStorage.h"
#include "clans/service/clanserver/ChatCommands.h"
#include "clans/service/clanserver/FeedCommands.h"
#include "clans/service/clanserver/MemberCommands.h"
#include "clans/service/core/AnalyticsExtension.h"
#include "clans/service/core/ClanCore.h"
#include "clans/service/player/PlayerProfileCache.h"
#include "core/results/Logger.h"
#include "data/Preferences.h"
#include "text/Format.h"

namespace Quenvale::Clans {

using GameCore::Block;
using GameCore::FailBlock;
using GameCore::Failure;
using GameCore::OutcomeOf;
using GameCore::Report;
using GameCore::DelegateUtils::SafeInvoke;

namespace {

template <class Item>
std::int64_t NewestIn(const Feed<Item>& feed) {
  std::int64_t newest = 0;
  for (const auto& item : feed.FeedItems) newest = std::max(newest, item->id);
  return newest;
}

// Where what has been sent last is kept.
constexpr std::string_view kMessage = "clan_chat_unsent";
constexpr std::string_view kSticker = "clan_chat_unsent_sticker";
constexpr std::string_view kWorldMessage = "global_chat_unsent";

}  // namespace

// What the player has sent last, as long as nobody knows whether it has come there. It is kept on disk, for a
// game that ends meanwhile.
struct ClanCore::Unsent {
  std::string_view key;
  std::string clanId;             // whose chat it is; in that of all players the clan that it advertises
  std::string text;               // or the sticker
  std::int64_t newestBefore = 0;  // entry of the feed

  static Unsent Read(std::string_view key) {
    Unsent kept;
    kept.key = key;
    Engine::ReadTolerantly(Engine::Json::TryParse(Engine::The<Engine::Preferences>().GetText(key)), kept);
    return kept;
  }
  void Keep() const { Write(key, Engine::ToJson(*this).Text()); }
  static void Forget(std::string_view key) { Write(key, ""); }

  template <class Feed>
  bool IsIn(const Feed& feed, const std::string& playerId) const {
    return !text.empty() && std::ranges::any_of(feed.FeedItems, [&](const auto& item) {
      return item->id > newestBefore && item->playerId == playerId && Is(*item);
    });
  }

  void Describe(Engine::Fields& field) { ENGINE_FIELDS(field, clanId, text, newestBefore); }

 private:
  static void Write(std::string_view key, const std::string& record) {
    auto& preferences = Engine::The<Engine::Preferences>();
    preferences.SetText(key, record);
    Engine::Guarded("ClanCore", [&] { preferences.Save(); });
  }
  bool Is(const ClanChatFeedItem& item) const {
    if (key == kSticker) return item.info.stickerId == text;
    return item.IsTextMessage() && item.info.message == text;
  }
  bool Is(const GlobalChatFeedItem& item) const {
    const std::string advertised = item.IsTextMessage() ? "" : std::to_string(item.feedInfo.clanId);
    return advertised == clanId && item.feedInfo.message == text;
  }
};

// Whom the server doesn't let into the chat, or doesn't know at all, is not in the clan in which this device has
// him.
template <class Command>
Engine::Task<typename Command::Answer> ClanCore::AskChat(Command command) {
  using namespace NetworkInvalidateCodes;
  try {
    co_return co_await connection.Ask(std::move(command));
  } catch (const Failure& failure) {
    const bool isStranger = failure.Code() == LoadFeedInvalidateCode || failure.Code() == UnknownPlayerCode;
    if (isStranger) state.Invalidate();
    throw;
  }
}

// What is new for him may have been counted before he read a chat, or left it: then it is asked again.
Engine::Task<PlayerMainInfo> ClanCore::AskMainInfo() {
  PlayerMainInfo info;
  int begun;
  do {
    begun = reads + changes;
    info = co_await AskChat(Commands::GetUserMainInfo{PlayerId(), true, state.GlobalChatLastFeedItemId()});
  } while (begun != reads + changes);
  co_return info;
}

void ClanCore::SendMessage(ChatMessage message, Block<bool> onSuccess, FailBlock onFail) {
  if (!message.HasMessage() || !state.IsMember()) return SafeInvoke(onFail);
  ChatMessageExtensions::WithSender(message, *state.ProfileCache()->LocalPlayer());
  const std::string clanId = state.Clan()->Id;
  const auto count = [this, onSuccess = std::move(onSuccess)](bool isSent) {
    if (isSent) ForgetUnsentMessage();
    SafeInvoke(onSuccess, isSent);
    AnalyticsExtension::AddClansMessageCountToUserProfile(state.Analytics(), state.AddClanChatMessage());
    CountMessageForBadge();
  };
  Report(SendOnce({kMessage, clanId, message.Message, state.LastFeedItemId()}, Commands::SendMessage{message},
                  Commands::GetTimeline{PlayerId(), clanId, 1, {}}),
         count, std::move(onFail));
}

template <class NewestPage>
Engine::Task<bool> ClanCore::HasArrived(Unsent message, NewestPage newestPage) {
  const auto feed = co_await connection.Ask(newestPage);
  co_return message.IsIn(feed, PlayerId());
}

// If the answer got lost, the message may stand in the chat all the same: the newest page tells. Whoever
// sends it again must not double it.
template <class Command, class NewestPage>
Engine::Task<bool> ClanCore::SendOnce(Unsent message, Command command, NewestPage newestPage) {
  const Unsent before = Unsent::Read(message.key);
  const bool isRepeated = before.clanId == message.clanId && before.text == message.text;
  if (isRepeated) message.newestBefore = std::min(message.newestBefore, before.newestBefore);
  message.Keep();

  if (isRepeated && co_await HasArrived(message, newestPage)) co_return true;
  const auto end = co_await OutcomeOf(AskChat(command));
  if (!end.failure) co_return *end.result;
  if (state.Validated() && co_await HasArrived(message, newestPage)) co_return true;
  throw *end.failure;
}

// What he wanted to say in the clan before is nothing for this one.
std::string ClanCore::UnsentMessage() const {
  const Unsent message = Unsent::Read(kMessage);
  return state.IsUserClan(message.clanId) ? message.text : "";
}

bool ClanCore::IsUnsentMessageIn(const ClanChatFeed& feed) const {
  return Unsent::Read(kMessage).IsIn(feed, PlayerId());
}

void ClanCore::ForgetUnsentMessage() {
  Unsent::Forget(kMessage);
}

void ClanCore::SendSticker(const std::string& stickerId, Block<bool> onSuccess, FailBlock onFail) {
  const std::string clanId = state.Clan() ? state.Clan()->Id : "";
  const auto count = [this, stickerId, onSuccess = std::move(onSuccess)](bool isSent) {
    if (isSent) Unsent::Forget(kSticker);
    SafeInvoke(onSuccess, isSent);
    if (auto* stickers = modules.Find<StickersStorage>()) stickers->AddStickerUsage(stickerId);
  };
  Report(SendOnce({kSticker, clanId, stickerId, state.LastFeedItemId()},
                  Commands::SendSticker{PlayerId(), stickerId},
                  Commands::GetTimeline{PlayerId(), clanId, 1, {}}),
         count, std::move(onFail));
}

void ClanCore::PinMessage(std::int64_t timelineId, Block<> onSuccess, FailBlock onFail) {
  if (!state.IsModerator()) return SafeInvoke(onFail);
  Report(OrCatchUp(Do(Commands::PinMessage{PlayerId(), state.Clan()->Id, timelineId})), std::move(onSuccess),
         std::move(onFail));
}

void ClanCore::UnpinMessage(Block<> onSuccess, FailBlock onFail) {
  if (!state.IsModerator()) return SafeInvoke(onFail);
  Report(OrCatchUp(Do(Commands::UnpinMessage{PlayerId(), state.Clan()->Id})), std::move(onSuccess),
         std::move(onFail));
}

void ClanCore::GetTimeline(std::int32_t page, const std::vector<FeedFilter>& filters,
                           Block<ClanChatFeed> onSuccess, FailBlock onFail) {
  if (!state.IsMember()) return SafeInvoke(onFail);
  const auto read = [this, page, onSuccess = std::move(onSuccess)](const ClanChatFeed& feed) {
    state.SawFeedItem(NewestIn(feed));
    if (page <= 1) {
      ++reads;
      state.SetUnreadedMessageCount(0);
    }
    if (Unsent::Read(kSticker).IsIn(feed, PlayerId())) Unsent::Forget(kSticker);
    SafeInvoke(onSuccess, feed);
  };
  Report(AskChat(Commands::GetTimeline{PlayerId(), state.Clan()->Id, page, filters}), read,
         std::move(onFail));
}

void ClanCore::SendGlobalChatMessage(const std::string& country, ChatMessage message, Block<bool> onSuccess,
                                     FailBlock onFail) {
  if (!message.HasMessage() || country.empty()) return SafeInvoke(onFail);
  ChatMessageExtensions::WithSenderId(message, PlayerId());
  const auto count = [this, onSuccess = std::move(onSuccess)](bool isSent) {
    if (isSent) ForgetUnsentWorldMessage(true);
    SafeInvoke(onSuccess, isSent);
    CountMessageForBadge();
  };
  Report(SendOnce({kWorldMessage, "", message.Message, NewestKnownInWorld()},
                  Commands::SendGlobalMessage{message, country}, Commands::GetGlobalTimeline{PlayerId(), 1}),
         count, std::move(onFail));
}

std::string ClanCore::UnsentWorldMessage() const {
  return Unsent::Read(kWorldMessage).text;
}

bool ClanCore::IsUnsentWorldMessageIn(const GlobalChatFeed& feed) const {
  return Unsent::Read(kWorldMessage).IsIn(feed, PlayerId());
}

// The server's answer and the chat itself can both tell that it has come. The first one counts it.
void ClanCore::ForgetUnsentWorldMessage(bool hasCome) {
  const Unsent sent = Unsent::Read(kWorldMessage);
  if (sent.text.empty()) return;
  Unsent::Forget(kWorldMessage);
  auto* chat = hasCome ? modules.Find<GlobalChat>() : nullptr;
  if (!chat) return;
  chat->DecreaseMessagesCount();
  sent.clanId.empty() ? chat->IncrementSentTextMessages() : chat->IncrementSentClanMessages();
}

// The entry after which the next message comes. It can be lower than before: another server counts anew.
std::int64_t ClanCore::NewestKnownInWorld() const {
  return newestInWorld.value_or(state.GlobalChatLastFeedItemId());
}

// In either chat.
void ClanCore::CountMessageForBadge() const {
  if (auto* badges = modules.Find<PlayerBadgesStorage>())
    badges->CoreBadges().UpdateTotalMessagesBadgeProgress();
}

void ClanCore::SendClan(const std::string& country, const std::string& message, Block<bool> onSuccess,
                        FailBlock onFail) {
  if (!state.IsMember()) return SafeInvoke(onFail);
  const auto count = [this, onSuccess = std::move(onSuccess)](bool isSent) {
    if (isSent) ForgetUnsentWorldMessage(true);
    SafeInvoke(onSuccess, isSent);
  };
  Report(
      SendOnce({kWorldMessage, state.Clan()->Id, message, NewestKnownInWorld()},
               Commands::SendClan{PlayerId(), country, message}, Commands::GetGlobalTimeline{PlayerId(), 1}),
      count, std::move(onFail));
}

void ClanCore::GetGlobalTimeline(std::int32_t page, Block<GlobalChatFeed> onSuccess, FailBlock onFail) {
  const auto read = [this, page, onSuccess = std::move(onSuccess)](const GlobalChatFeed& feed) {
    if (page <= 1) {
      ++reads;
      newestInWorld = NewestIn(feed);
      state.SawGlobalChatItem(*newestInWorld);
      state.SetGlobalChatUnreadedMessageCount(0);
    }
    SafeInvoke(onSuccess, feed);
  };
  Report(AskChat(Commands::GetGlobalTimeline{PlayerId(), page}), read, std::move(onFail));
}

void ClanCore::GetRegionTimeline(std::int32_t page, const std::string& country,
                                 Block<GlobalChatFeed> onSuccess, FailBlock onFail) {
  const auto read = [this, page, onSuccess = std::move(onSuccess)](const GlobalChatFeed& feed) {
    if (page <= 1) newestInWorld = NewestIn(feed);
    SafeInvoke(onSuccess, feed);
  };
  Report(AskChat(Commands::GetRegionTimeline{PlayerId(), country, page}), read, std::move(onFail));
}

void ClanCore::SendBadge(const std::string& badgeId, std::int32_t badgeLevel, Block<> onSuccess,
                         FailBlock onFail) {
  const auto fail = [onFail = std::move(onFail)](std::int64_t code, const std::string& message) {
    GameCore::Logger::Warning("ClanCore", Engine::Format("SendBadge Error: [{0}] {1}", code, message));
    SafeInvoke(onFail, code, message);
  };
  Report(Do(Commands::SendBadge{PlayerId(), badgeId, badgeLevel}), std::move(onSuccess), fail);
}

void ClanCore::PingPlayer(const PingToSend& ping, Block<> onSuccess, FailBlock onFail) {
  const auto tell = [onSuccess = std::move(onSuccess), onFail](bool isSent) {
    isSent ? SafeInvoke(onSuccess) : SafeInvoke(onFail, GameCore::kUnknownError, "Ping failed");
  };
  const Commands::PingPlayer command{ping.PlayerId, ping.SenderId, ping.ClanId, ping.PlayerNick,
                                     ping.SenderNick};
  Report(connection.Ask(command), tell, onFail);
}

}  // namespace Quenvale::Clans
