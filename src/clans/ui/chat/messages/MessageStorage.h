#pragma once

#include <map>
#include <vector>

#include "clans/ui/chat/messages/Message.h"
#include "clans/ui/chat/messages/MessageViewsContainer.h"

namespace Quenvale::Clans {

// Makes the views of a chat's entries, and keeps them from one layout to the next.
template <class T>
class MessageStorage {
 public:
  using MessageRef = Engine::Ref<Message<T>>;

  MessageStorage(const MessageViewsContainer<T>& views, Engine::SceneObject& parent)
      : views(views), parent(parent) {}

  // Returns an inactive view; null if such entries aren't shown.
  MessageRef PrepareMessageForFeedItem(const FeedItem<T>& item);
  void ReturnMessage(const MessageRef& message);
  void ClearCache();

 private:
  const MessageViewsContainer<T>& views;
  Engine::SceneObject& parent;
  std::map<T, std::vector<MessageRef>> messageByType;  // the unused views
};

}  // namespace Quenvale::Clans
