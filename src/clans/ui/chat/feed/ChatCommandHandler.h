#pragma once

#include <optional>
#include <string>

#include "clans/service/feed/ClanChatFeed.h"
#include "clans/service/feed/GlobalChatFeed.h"
#include "clans/ui/ClanPages.h"
#include "clans/ui/chat/pinned/PinnedMessageMenu.h"
#include "clans/ui/kit/ContextController.h"
#include "clans/ui/kit/PhotoController.h"

namespace Quenvale::Clans {

class ClanChatMessage;
class LoaderController;
struct ResourceTransition;
template <class T>
class FeedController;

// What a tap in a chat leads to: menus, pages, and what leaders do with members and messages.
template <class T>
class ChatCommandHandler final : public PinnedMessageMenu {
 public:
  ChatCommandHandler(FeedController<T>& feed, LoaderController& loader, ContextController& context,
                     const FragmentsSystem& fragments, Engine::OptionalRef<PhotoController> photoController);

  std::string CurrentPlayerId() const;

  // Points are in pixels of the screen. Where there is nothing to choose, no menu opens.
  void TryShowContextMenu(const ClanChatFeedItem& feedItem, const std::string& playerId,
                          Engine::Vector2 screenPoint);
  bool TryShowPinnedMessageContextMenu(Engine::Vector2 screenPoint, bool canRollOut,
                                       GameCore::Block<> onExpand) override;
  void TryShowGlobalContextMenu(const std::string& playerId, const std::string& clanId, bool clanValid,
                                Engine::Vector2 screenPoint);

  void OpenPlayerProfile(const std::string& playerId, const std::string& clanId);
  void OpenPlayerProfile(const std::string& playerId, const std::shared_ptr<Clan>& clan);
  void OpenPlayerClan(const std::string& clanId);
  void OpenClanInfo(const std::shared_ptr<Clan>& clan) { ShowClanInfo(fragments, clan); }
  void OpenClanUpgrades(const std::shared_ptr<Clan>& clan);  // where its perks are raised
  void AnswerToPlayer(std::int64_t messageId, const std::string& playerId, const std::string& playerMessage);
  void ShowPhoto();
  void OpenRequests() { fragments.ShowFragment(ClanFragmentKind::ResourceRequest); }
  void OpenStorage() { fragments.ShowFragment(ClanFragmentKind::ResourceTake); }
  void ReloadFeed();

  // Gives what a clan mate asks for, and tells the player the result.
  void SendResource(const std::shared_ptr<ClanChatFeedItem>& feedItem,
                    GameCore::Block<ResourceTransition> onSuccess, GameCore::FailBlock onFail);

  // `message` is a request to join. Both functions disable its buttons.
  void PlayerAccept(ClanChatMessage& message);
  void PlayerDeny(ClanChatMessage& message);

  Engine::Lifetime lifetime;

 private:
  using MessageRef = Engine::Ref<ClanChatMessage>;

  Menu::Builder& NewMenu();
  void BuildChatContextMenu(Menu::Builder& menu, const ClanChatFeedItem& feedItem,
                            const std::string& playerId);
  void AddMemberItems(Menu::Builder& menu, const std::string& playerId);

  void PromotePlayerFromContextMenu(const std::string& playerId);
  void DemotePlayerFromContextMenu(const std::string& playerId);
  void KickPlayerFromContextMenu(const std::string& playerId);
  void PinMessageFromContextMenu(std::int64_t timelineId);
  void UnpinMessageFromContextMenu();
  void AskBeforeKick(const std::string& playerId, GameCore::Block<> onAccept,
                     GameCore::Block<> onCancel = {});

  // Callbacks for the core's operations. `command` is for the log. A failure enables `message` again.
  GameCore::Block<> ContextCommandCompleted();
  GameCore::FailBlock OnCommandFailed(const char* command, const char* errorKey, MessageRef message = {});
  GameCore::FailBlock OnKickFailed(const char* command, MessageRef message = {});

  FeedController<T>& feed;
  LoaderController& loader;
  ContextController& context;
  const FragmentsSystem& fragments;
  Engine::OptionalRef<PhotoController> photoController;
  std::optional<Menu::Builder> contextMenuBuilder;
};

}  // namespace Quenvale::Clans
