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
using GameCore::Report;
using GameCore::DelegateUtils::SafeInvoke;

namespace {

template <class Item>
std::int64_t NewestIn(const Feed<Item>& feed) {
  std::int64_t newest = 0;
  for (const auto& item : feed.FeedItems) newest = std::max(newest, item->id);
  return newest;
}

// What the player has sent to his clan last, as long as nobody knows whether it has come there. It is kept on
// disk, for a game that ends meanwhile.
struct Unsent {
  std::string clanId;
  std::string text;
  std::int64_t newestBefore = 0;  // entry of the feed

  static Unsent Read() {
    Unsent kept;
    Engine::ReadTolerantly(
        Engine::Json::TryParse(Engine::The<Engine::Preferences>().GetText(kUnsentMessageKey)), kept);
    return kept;
  }
  void Keep() const {
    auto& preferences = Engine::The<Engine::Preferences>();
    preferences.SetText(kUnsentMessageKey, text.empty() ? "" : Engine::ToJson(*this).Text());
    Engine::Guarded("ClanCore", [&] { preferences.Save(); });
  }

  bool IsIn(const ClanChatFeed& feed, const std::string& playerId) const {
    return std::ranges::any_of(feed.FeedItems, [&](const auto& item) {
      return item->IsTextMessage() && item->id > newestBefore && item->playerId == playerId &&
             item->info.message == text;
    });
  }

  void Describe(Engine::Fields& field) { ENGINE_FIELDS(field, clanId, text, newestBefore); }

 private:
  static constexpr std::string_view kUnsentMessageKey = "clan_chat_unsent";
};

Engine::Task<bool> HasArrived(const ServerConnection& connection, std::string playerId, Unsent message) {
  const ClanChatFeed newest = co_await connection.Ask(Commands::GetTimeline{playerId, message.clanId, 1, {}});
  co_return message.IsIn(newest, playerId);
}

}  // namespace

// Whom the server doesn't let into the chat is not in the clan in which this device has him.
template <class Command>
Engine::Task<typename Command::Answer> ClanCore::AskChat(Command command) {
  try {
    co_return co_await connection.Ask(std::move(command));
  } catch (const Failure& failure) {
    if (failure.Code() == NetworkInvalidateCodes::LoadFeedInvalidateCode) state.Invalidate();
    throw;
  }
}

void ClanCore::SendMessage(ChatMessage message, Block<bool> onSuccess, FailBlock onFail) {
  if (!message.HasMessage() || !state.IsMember()) return SafeInvoke(onFail);
  ChatMessageExtensions::WithSender(message, *state.ProfileCache()->LocalPlayer());
  const auto count = [this, onSuccess = std::move(onSuccess)](bool isSent) {
    SafeInvoke(onSuccess, isSent);
    AnalyticsExtension::AddClansMessageCountToUserProfile(state.Analytics(), state.AddClanChatMessage());
    CountMessageForBadge();
  };
  Report(Send(std::move(message)), count, std::move(onFail));
}

// If the answer got lost, the message may stand in the chat all the same. Whoever sends it again must not
// double it.
Engine::Task<bool> ClanCore::Send(ChatMessage message) {
  Unsent unsent = Unsent::Read();
  const bool isRepeated = unsent.clanId == state.Clan()->Id && unsent.text == message.Message;
  if (!isRepeated) unsent = {state.Clan()->Id, message.Message, state.LastFeedItemId()};
  unsent.Keep();

  bool isSent = isRepeated && co_await HasArrived(connection, PlayerId(), unsent);
  std::optional<Failure> failure;
  try {
    if (!isSent) isSent = co_await AskChat(Commands::SendMessage{message});
  } catch (const Failure& lost) {
    failure = lost;
  }
  if (failure) isSent = state.Validated() && co_await HasArrived(connection, PlayerId(), unsent);
  if (failure && !isSent) throw *failure;
  if (isSent) ForgetUnsentMessage();
  co_return isSent;
}

std::string ClanCore::UnsentMessage() const {
  const Unsent unsent = Unsent::Read();
  return state.IsUserClan(unsent.clanId) ? unsent.text : "";
}

void ClanCore::ForgetUnsentMessage() {
  Unsent().Keep();
}

void ClanCore::SendSticker(const std::string& stickerId, Block<bool> onSuccess, FailBlock onFail) {
  const auto count = [this, stickerId, onSuccess = std::move(onSuccess)](bool isSent) {
    SafeInvoke(onSuccess, isSent);
    if (auto* stickers = modules.Find<StickersStorage>()) stickers->AddStickerUsage(stickerId);
  };
  Report(AskChat(Commands::SendSticker{PlayerId(), stickerId}), count, std::move(onFail));
}

void ClanCore::PinMessage(std::int64_t timelineId, Block<> onSuccess, FailBlock onFail) {
  if (!state.IsModerator()) return SafeInvoke(onFail);
  Report(Do(Commands::PinMessage{PlayerId(), state.Clan()->Id, timelineId}), std::move(onSuccess),
         std::move(onFail));
}

void ClanCore::UnpinMessage(Block<> onSuccess, FailBlock onFail) {
  if (!state.IsModerator()) return SafeInvoke(onFail);
  Report(Do(Commands::UnpinMessage{PlayerId(), state.Clan()->Id}), std::move(onSuccess), std::move(onFail));
}

void ClanCore::GetTimeline(std::int32_t page, const std::vector<FeedFilter>& filters,
                           Block<ClanChatFeed> onSuccess, FailBlock onFail) {
  if (!state.IsMember()) return SafeInvoke(onFail);
  const auto read = [this, page, onSuccess = std::move(onSuccess)](const ClanChatFeed& feed) {
    state.SawFeedItem(NewestIn(feed));
    if (page <= 1) state.SetUnreadedMessageCount(0);
    if (Unsent::Read().IsIn(feed, PlayerId())) ForgetUnsentMessage();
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
    if (auto* chat = isSent ? modules.Find<GlobalChat>() : nullptr) {
      chat->DecreaseMessagesCount();
      chat->IncrementSentTextMessages();
    }
    SafeInvoke(onSuccess, isSent);
    CountMessageForBadge();
  };
  Report(AskChat(Commands::SendGlobalMessage{message, country}), count, std::move(onFail));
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
    if (auto* chat = isSent ? modules.Find<GlobalChat>() : nullptr) {
      chat->DecreaseMessagesCount();
      chat->IncrementSentClanMessages();
    }
    SafeInvoke(onSuccess, isSent);
  };
  Report(AskChat(Commands::SendClan{PlayerId(), country, message}), count, std::move(onFail));
}

void ClanCore::GetGlobalTimeline(std::int32_t page, Block<GlobalChatFeed> onSuccess, FailBlock onFail) {
  const auto read = [this, page, onSuccess = std::move(onSuccess)](const GlobalChatFeed& feed) {
    state.SawGlobalChatItem(NewestIn(feed));
    if (page <= 1) state.SetGlobalChatUnreadedMessageCount(0);
    SafeInvoke(onSuccess, feed);
  };
  Report(AskChat(Commands::GetGlobalTimeline{PlayerId(), page}), read, std::move(onFail));
}

void ClanCore::GetRegionTimeline(std::int32_t page, const std::string& country,
                                 Block<GlobalChatFeed> onSuccess, FailBlock onFail) {
  Report(AskChat(Commands::GetRegionTimeline{PlayerId(), country, page}), std::move(onSuccess),
         std::move(onFail));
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
