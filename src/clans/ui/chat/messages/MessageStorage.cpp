#include "clans/ui/chat/messages/MessageStorage.h"

namespace Quenvale::Clans {

template <class T>
Engine::Ref<Message<T>> MessageStorage<T>::PrepareMessageForFeedItem(const FeedItem<T>& item) {
  auto& idle = messageByType[item.feedType];
  if (!idle.empty()) {
    const MessageRef message = idle.back();
    idle.pop_back();
    return message;
  }
  const Engine::Template view = views.TemplateFor(item.feedType);
  return view ? MessageRef(view.CreateInactive(parent).Get<Message<T>>()) : nullptr;
}

template <class T>
void MessageStorage<T>::ReturnMessage(const MessageRef& message) {
  if (!message) return;
  messageByType.at(message->MessageType()).push_back(message);
  message->Clear();
  message->Object().SetActive(false);
}

template <class T>
void MessageStorage<T>::ClearCache() {
  for (auto& [type, idle] : messageByType) {
    for (const auto& message : idle) Engine::Destroy(message->Object());
    idle.clear();
  }
}

template class MessageStorage<ClanChatFeedItemType>;
template class MessageStorage<GlobalChatFeedItemType>;

}  // namespace Quenvale::Clans
