#include "clans/modules/GlobalChat.h"

#include "backend/ParameterReader.h"
#include "clans/service/core/AnalyticsExtension.h"
#include "clans/service/core/ClansFeature.h"
#include "core/clock/TimeModule.h"
#include "core/results/DelegateUtils.h"

namespace Quenvale::Clans {
namespace {

using GameCore::Features::Chronometer::TimeModule;

constexpr Engine::Between kCounter{0, 1e9};

struct GlobalChatPart {
  GlobalChatConfig global_chat;

  void Describe(Engine::Fields& field) { ENGINE_FIELDS(field, global_chat); }
};
const GameCore::ParameterReader globalChatReader("clans_defaults.json",
                                                 GameCore::ParameterReader::Into<GlobalChatPart>);

const ClanModuleBuilder globalChatBuilder(ClanModuleKind::GlobalChat,
                                          [](ClanCore& core) { return std::make_unique<GlobalChat>(core); });

}  // namespace

void GlobalChatConfig::Describe(Engine::Fields& field) {
  field("send_message_interval", sendMessageInterval, Engine::AtLeast(0));
  field("introduce_free_messages", introduceFreeMessages, Engine::AtLeast(0));
  field("buy_messages_count", buyMessagesCount, Engine::AtLeast(0));
  field("buy_messages_price", buyMessagesPrice, Engine::AtLeast(0));
}

void GlobalChatState::Describe(Engine::Fields& field) {
  field("msg_cnt", messagesCount, kCounter);
  field("nxt_msg_time", nextMessageTime, Engine::Between{0, 1e12});
  field("intrdc", introduced);
  field("txt_mssgs_snt_cnt", TextMessagesSentCount, kCounter);
  field("cln_mssgs_snt_cnt", ClanMessagesSentCount, kCounter);
}

void GlobalChatState::AddMessages(std::int32_t count) {
  messagesCount += count;
  if (count != 0) OnMessagesCountChanged.Raise(messagesCount);
}

void GlobalChatState::SetNextMessageTime(std::int64_t time) {
  if (std::exchange(nextMessageTime, time) != time) OnNextMessageTimeChanged.Raise();
}

GlobalChat::GlobalChat(ClanCore& core)
    : core(core), state(core.Params().Of<GlobalChatConfig>("global_chat")) {}

bool GlobalChat::HasSubscription() const {
  return core.State().Game()->HasSubscription();
}

// Even if the clock was set back, the player waits for one interval at most.
std::int64_t GlobalChat::TimeTillNextMessage() {
  const std::int64_t now = TimeModule::ActualTime();
  const std::int64_t latest = now + Config().sendMessageInterval;
  if (state.NextMessageTime() > latest) state.SetNextMessageTime(latest);
  return state.NextMessageTime() - now;
}

void GlobalChat::SetIntroduced() {
  if (Introduced()) return;
  state.SetIntroduced();
  state.AddMessages(Config().introduceFreeMessages);
}

void GlobalChat::DecreaseMessagesCount() {
  if (!HasSubscription() && MessagesCount() > 0) state.AddMessages(-1);
  state.SetNextMessageTime(TimeModule::ActualTime() + Config().sendMessageInterval);
}

void GlobalChat::IncrementSentTextMessages() {
  ReportSent("global_chat_messages", ++state.TextMessagesSentCount);
}

void GlobalChat::IncrementSentClanMessages() {
  ReportSent("global_chat_clans_sent", ++state.ClanMessagesSentCount);
}

void GlobalChat::ReportSent(const char* name, std::int32_t count) const {
  if (auto* analytics = core.State().Analytics()) analytics->AddNumberToUserProfile(name, count);
}

void GlobalChat::TryBuyMessages(GameCore::Block<> onSuccess, GameCore::FailBlock onFail) {
  const auto buy = [this, onSuccess = std::move(onSuccess)] { BuyMessages(onSuccess); };
  core.PrepareHardCurrencySpending(Config().buyMessagesPrice, true, buy, std::move(onFail));
}

void GlobalChat::BuyMessages(const GameCore::Block<>& onSuccess) {
  GameCore::IGameAdapter& game = *core.State().Game();
  AnalyticsExtension::PostEvent(core.State().Analytics(), "buy_messages_for_chat",
                                Engine::Json::Object({{"current_crystals", game.CurrencyAmount()}}));
  game.SpendHardCurrency(Config().buyMessagesPrice, GameCore::PlaceOfSpendResources::BuyGlobalMessages);
  state.AddMessages(Config().buyMessagesCount);
  GameCore::DelegateUtils::SafeInvoke(onSuccess);
}

GlobalChat* FindGlobalChat() {
  return TheClans().State().ClanModules().Find<GlobalChat>();
}

}  // namespace Quenvale::Clans
