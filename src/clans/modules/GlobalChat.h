#pragma once

#include <cstdint>
#include <string>

#include "clans/service/core/ClanCore.h"

namespace Quenvale::Clans {

struct GlobalChatConfig {
  std::int32_t sendMessageInterval = 0;    // seconds between two messages
  std::int32_t introduceFreeMessages = 0;  // for agreeing to the rules of the chat
  std::int32_t buyMessagesCount = 0;
  std::int32_t buyMessagesPrice = 0;  // for buyMessagesCount messages, in hard currency

  void Describe(Engine::Fields& field);
};

// How much the player may still write, and when.
class GlobalChatState {
 public:
  explicit GlobalChatState(const GlobalChatConfig& config) : Config(config) {}

  const GlobalChatConfig Config;
  mutable Engine::Event<std::int64_t> OnMessagesCountChanged;
  mutable Engine::Event<> OnNextMessageTimeChanged;

  bool Introduced() const { return introduced; }
  std::int32_t MessagesCount() const { return messagesCount; }
  std::int64_t NextMessageTime() const { return nextMessageTime; }  // Unix seconds

  // Only GlobalChat uses the members below.
  void SetIntroduced() { introduced = true; }
  void AddMessages(std::int32_t count);
  void SetNextMessageTime(std::int64_t time);
  std::int32_t TextMessagesSentCount = 0;
  std::int32_t ClanMessagesSentCount = 0;

  void Describe(Engine::Fields& field);

 private:
  bool introduced = false;
  std::int32_t messagesCount = 0;
  std::int64_t nextMessageTime = 0;
};

using IGlobalChatState = const GlobalChatState;

// Limits how much the player may write in the chat of all players. He gets some messages when he agrees to
// its rules, and can buy more. Subscribers only have to wait between two messages.
class GlobalChat final : public ClanModule {
 public:
  explicit GlobalChat(ClanCore& core);

  IGlobalChatState& State() const { return state; }
  const GlobalChatConfig& Config() const { return state.Config; }
  bool Introduced() const { return state.Introduced(); }
  std::int64_t MessagesCount() const { return state.MessagesCount(); }
  bool HasSubscription() const;
  bool HasMessages() const { return HasSubscription() || MessagesCount() > 0; }
  std::int64_t TimeTillNextMessage();  // seconds; 0 or less if the player may write now

  void SetIntroduced();  // called when the player agrees to the rules
  // Called for sent messages. Clan messages advertise a clan.
  void DecreaseMessagesCount();
  void IncrementSentTextMessages();
  void IncrementSentClanMessages();

  // The player has to confirm if the parameters say so. onFail gets one of the PaymentErrorCodes.
  void TryBuyMessages(GameCore::Block<> onSuccess, GameCore::FailBlock onFail);

  std::string SaveKey() const override { return "glbcht"; }
  Engine::Json ToJson() override { return Engine::ToJson(state); }
  void FromJson(const Engine::Json& node) override { Engine::ReadTolerantly(node, state); }

 private:
  void BuyMessages(const GameCore::Block<>& onSuccess);
  void ReportSent(const char* name, std::int32_t count) const;

  ClanCore& core;
  GlobalChatState state;
};

// Null if the clans of this game have no such chat.
GlobalChat* FindGlobalChat();

}  // namespace Quenvale::Clans
