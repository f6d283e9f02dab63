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

// Where a message shows who its author is.
struct FeedMessageRoleData {
  bool onlySubscription = false;  // no ranks
  Engine::OptionalRef<Engine::Text> nicknameText;
  Engine::OptionalRef<Engine::Image> roleIcon;

  void SetNicknameColor(Engine::Color color) const;
  void SetRoleSprite(Engine::SpriteHandle sprite) const;  // none hides the icon

  void Describe(Engine::Fields& field) { ENGINE_FIELDS(field, onlySubscription, nicknameText, roleIcon); }
};

// Colours an author's name by what he is in the player's clan, and shows his rank.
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
  std::shared_ptr<const int> latest;  // whatever was asked for before it comes too late
};

}  // namespace Quenvale::Clans
