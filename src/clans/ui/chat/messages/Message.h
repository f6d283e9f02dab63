#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <string>

#include "canvas/LayoutGroup.h"
#include "clans/service/feed/Feed.h"
#include "clans/service/player/PlayerProfileCache.h"
#include "clans/ui/chat/messages/FeedMessageRoleViewer.h"
#include "scene/Component.h"
#include "scene/SceneObject.h"

namespace Quenvale::Clans {

template <class T>
class ChatCommandHandler;

// The view of an entry in a chat, whose entries are of the types T. It is used again for others of its type.
template <class T>
class Message : public Engine::Component {
 public:
  using SharedItem = std::shared_ptr<FeedItem<T>>;

  virtual T MessageType() const = 0;

  // Before it gets its data.
  virtual void Inject(ChatCommandHandler<T>& newCommandHandler);
  // What was still to come for the last entry doesn't reach this one.
  virtual void SetData(SharedItem item, bool isGroupHead, bool isPlayerMessage);
  virtual void Clear() { feedItem = nullptr; }

  const SharedItem& Item() const { return feedItem; }  // none while it waits for its next use
  ChatCommandHandler<T>& CommandHandler() const { return *commandHandler; }
  bool IsGroupHead() const { return isHead; }
  bool IsPlayerMessage() const { return isOwn; }
  bool InputBlocked() const { return answerInputBlocked; }  // a finger pushes it aside
  // Off while what its buttons have begun is under way.
  bool Interactable() const { return interactable; }
  void SetInteractable(bool value);

  void Describe(Engine::Fields& field) override {
    ENGINE_FIELDS(field, useRoleView, roleViewData, playerMessageMark, landscapeLeftPadding,
                  landscapeRightPadding, answerInputBlocked);
  }

 protected:
  using Profile = GameServer::PlayerProfileCache::Profile;

  virtual void UpdateViews();
  virtual void UpdateInteractableViews() {}
  void UpdateRole() {
    if (roleView) roleView->UpdateViews();
  }
  void SetInputBlocked(bool blocked) { answerInputBlocked = blocked; }
  std::string DateText() const;  // when it was written, by the reader's clock

  // Gives what is known if the server doesn't answer, and nothing once another entry is shown.
  void GetProfile(const std::string& playerId, std::function<void(const Profile&)> callback);
  void OpenProfile(const std::string& playerId);

 private:
  void Prepare();

  bool useRoleView = false;
  FeedMessageRoleData roleViewData;
  Engine::OptionalRef<Engine::SceneObject> playerMessageMark;
  std::int32_t landscapeLeftPadding = 0;
  std::int32_t landscapeRightPadding = 0;
  bool answerInputBlocked = false;

  Engine::Ref<Engine::LayoutGroup> layoutGroup;  // may be none
  std::int32_t withHeadPadding = 0;

  ChatCommandHandler<T>* commandHandler = nullptr;
  std::optional<FeedMessageRoleViewer<T>> roleView;
  SharedItem feedItem;
  bool isHead = false;
  bool isOwn = false;
  bool interactable = true;
};

}  // namespace Quenvale::Clans
