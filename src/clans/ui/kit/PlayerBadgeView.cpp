#include "clans/ui/kit/PlayerBadgeView.h"

#include "clans/modules/badges/PlayerBadgesStorage.h"
#include "clans/service/core/ClansFeature.h"
#include "libs/catalog/DirectReferenceSprite.h"
#include "scene/ComponentType.h"
#include "scene/SceneObject.h"
#include "ui/widgets/CatalogSpriteView.h"

namespace Quenvale::Clans {
namespace {

const Engine::ComponentType<PlayerBadgeView> playerBadgeViewType;

}  // namespace

void PlayerBadgeView::Show(const GameServer::IPlayerProfile& profile, bool isOutlined) {
  if (FindPlayerBadges()) return ShowBadge(profile.ActiveBadge());
  const auto* subscription = TheClans().Settings().subsSprites[profile.SubscriptionId()];
  if (!subscription) return ShowIcon(nullptr);
  const Engine::SpriteHandle& mark = isOutlined ? subscription->outlinedSprite : subscription->simpleSprite;
  ShowIcon(mark ? std::make_shared<GameCore::DirectReferenceSprite>(mark) : nullptr);
}

void PlayerBadgeView::ShowBadge(const GameCore::ActiveBadge& badge) {
  const auto* badges = FindPlayerBadges();
  ShowIcon(badges ? badges->BadgeDataContainer().GetSmallIcon(badge.Id, badge.Level, -1) : nullptr);
}

void PlayerBadgeView::ShowIcon(std::shared_ptr<GameCore::CatalogSprite> icon) {
  Object().SetActive(icon != nullptr);
  if (placeholder) placeholder->SetActive(icon == nullptr);
  Engine::Detach(Object().Get<GameCore::Views::CatalogSpriteView>().SetSprite(std::move(icon)));
}

}  // namespace Quenvale::Clans
