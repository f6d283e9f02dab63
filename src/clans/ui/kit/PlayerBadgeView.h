#pragma once

#include <memory>

#include "clans/service/player/IPlayerProfile.h"
#include "libs/catalog/CatalogSprite.h"
#include "scene/Component.h"
#include "scene/Ref.h"

namespace Quenvale::Clans {

// Shows the badge that a player wears, in the picture view on the same object. A game without badges shows
// the mark of his subscription, outlined in chats. Without either, the placeholder is shown, if any.
class PlayerBadgeView final : public Engine::Component {
 public:
  void Show(const GameServer::IPlayerProfile& profile) { Show(profile, false); }
  void ShowInChat(const GameServer::IPlayerProfile& profile) { Show(profile, true); }
  void ShowBadge(const GameCore::ActiveBadge& badge);

  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, placeholder); }

 private:
  void Show(const GameServer::IPlayerProfile& profile, bool isOutlined);
  void ShowIcon(std::shared_ptr<GameCore::CatalogSprite> icon);

  Engine::OptionalRef<Engine::SceneObject> placeholder;
};

}  // namespace Quenvale::Clans
