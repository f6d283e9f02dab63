#pragma once

#include <cstdint>
#include <string>

#include "clans/service/core/ClanCore.h"

namespace Quenvale::Clans {

struct GlobalChatConfig {
  std::int32_t sendMessageInterval = 0;    // seconds between two messages
  std::int32_t introduceFreeMessages = 0;  // for who agrees to the rules
  std::int32_t buyMessagesCount = 0;
  std::int32_t buyMessagesPrice = 0;  // of all of them, in hard currency

  void Describe(Engine::Fields& field);
};

// What the player has left of his messages.
class GlobalChatState {
 public:
  explicit GlobalChatState(const GlobalChatConfig& config) : Config(config) {}

  const GlobalChatConfig Config;
  mutable Engine::Event<std::int64_t> OnMessagesCountChanged;
  mutable Engine::Event<> OnNextMessageTimeChanged;

  bool Introduced() const { return introduced; }
  std::int32_t MessagesCount() const { return messagesCount; }
  std::int64_t NextMessageTime() const { return nextMessageTime; }  // Unix seconds

  // What follows is for the module alone.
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

// How much the player may write in the chat of all players. He gets some messages when he agrees to its
// rules, and can buy more. Subscribers have as many as they like, but have to pause too.
class GlobalChat final : public ClanModule {
 public:
  explicit GlobalChat(ClanCore& core);

  IGlobalChatState& State() const { return state; }
  const GlobalChatConfig& Config() const { return state.Config; }
  bool Introduced() const { return state.Introduced(); }
  std::int64_t MessagesCount() const { return state.MessagesCount(); }
  bool HasSubscription() const;
  bool HasMessages() const { return HasSubscription() || MessagesCount() > 0; }
  std::int64_t TimeTillNextMessage();  // seconds; from 0 on down he may write

  void SetIntroduced();  // once
  // The server has taken a message.
  void DecreaseMessagesCount();
  void IncrementSentTextMessages();
  void IncrementSentClanMessages();

  // Asks the player first, if he wants to be asked. Fails with a PaymentError.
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

// That of the running game; null if its clans have none.
GlobalChat* FindGlobalChat();

}  // namespace Quenvale::Clans
