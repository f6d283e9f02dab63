#pragma once

#include <memory>
#include <string>

#include "clans/service/feed/Feed.h"
#include "clans/ui/chat/messages/ChatRoleParams.h"
#include "events/Lifetime.h"
#include "pictures/SpriteHandle.h"
#include "widgets/Image.h"
#include "widgets/Text.h"

namespace Quenvale::Clans {

// Where a message shows its author's rank or subscription.
struct FeedMessageRoleData {
  bool onlySubscription = false;  // no clan ranks
  Engine::OptionalRef<Engine::Text> nicknameText;
  Engine::OptionalRef<Engine::Image> roleIcon;

  void SetNicknameColor(Engine::Color color) const;
  void SetRoleSprite(Engine::SpriteHandle sprite) const;  // null hides the icon

  void Describe(Engine::Fields& field) { ENGINE_FIELDS(field, onlySubscription, nicknameText, roleIcon); }
};

// Colours an author's name, and shows his rank in the player's clan.
template <class T>
class FeedMessageRoleViewer {
 public:
  FeedMessageRoleViewer(const ChatRoleParams& roleConfig, const FeedMessageRoleData& data);

  void SetData(std::shared_ptr<const FeedItem<T>> newItem);
  void UpdateViews();

  Engine::Lifetime lifetime;

 private:
  void ApplyDefaultViews();
  void ShowRole(bool hasSubscription);

  const ChatRoleParams& roleConfig;
  const FeedMessageRoleData& data;
  const Engine::Color defaultNickColor;
  std::shared_ptr<const FeedItem<T>> feedItem;
  std::shared_ptr<const int> latest;  // replacing it cancels all earlier requests
};

}  // namespace Quenvale::Clans
