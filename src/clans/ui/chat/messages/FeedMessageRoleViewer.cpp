#include "clans/ui/chat/messages/FeedMessageRoleViewer.h"

#include "clans/service/core/ClansFeature.h"
#include "clans/service/feed/ClanChatFeed.h"
#include "clans/service/feed/GlobalChatFeed.h"
#include "clans/service/player/PlayerProfileCache.h"
#include "events/Bound.h"
#include "frame/Task.h"
#include "navigation/fitting/atlases/CatalogAtlasCache.h"
#include "navigation/fitting/atlases/UICache.h"
#include "scene/SceneObject.h"

namespace Quenvale::Clans {
namespace {

Engine::Task<> ShowRank(FeedMessageRoleData data, std::string spriteName, std::weak_ptr<const int> wish) {
  using namespace GameCore::Scaling;
  const auto atlas = UICache::TakeAtlas(std::string(CoreCache::CacheKey));
  if (!atlas) co_return;
  Engine::SpriteHandle sprite = co_await atlas->Get(std::move(spriteName));
  if (!wish.expired()) data.SetRoleSprite(std::move(sprite));
}

}  // namespace

void FeedMessageRoleData::SetNicknameColor(Engine::Color color) const {
  if (nicknameText) nicknameText->SetColor(color);
}

void FeedMessageRoleData::SetRoleSprite(Engine::SpriteHandle sprite) const {
  if (!roleIcon) return;
  roleIcon->Object().SetActive(sprite != nullptr);
  roleIcon->SetSprite(std::move(sprite));
}

template <class T>
FeedMessageRoleViewer<T>::FeedMessageRoleViewer(const ChatRoleParams& roleConfig,
                                                const FeedMessageRoleData& data)
    : roleConfig(roleConfig),
      data(data),
      defaultNickColor(data.nicknameText ? data.nicknameText->GetColor() : Engine::Color::White()) {}

template <class T>
void FeedMessageRoleViewer<T>::SetData(std::shared_ptr<const FeedItem<T>> newItem) {
  feedItem = std::move(newItem);
  ApplyDefaultViews();
}

template <class T>
void FeedMessageRoleViewer<T>::ApplyDefaultViews() {
  latest = std::make_shared<const int>();
  data.SetNicknameColor(defaultNickColor);
  data.SetRoleSprite(nullptr);
}

template <class T>
void FeedMessageRoleViewer<T>::UpdateViews() {
  ApplyDefaultViews();
  const auto show = [this, wish = std::weak_ptr(latest)](const auto& profile) {
    if (!wish.expired()) ShowRole(profile->HasSubscription());
  };
  TheClans().State().ProfileCache()->GetPlayerAsync(feedItem->playerId, Engine::Bound(*this, show), {});
}

template <class T>
void FeedMessageRoleViewer<T>::ShowRole(bool hasSubscription) {
  const IState& state = TheClans().State();
  const bool showsRank = state.IsUserInClan() && !data.onlySubscription;
  const ClanRole role = showsRank ? state.Clan()->GetUserClanRole(feedItem->playerId) : ClanRole::None;
  if (!ClanRoleUtils::IsModerator(role)) {
    if (hasSubscription) data.SetNicknameColor(roleConfig.SubscriptionNickColor());
    return;
  }
  const bool isAdministrator = ClanRoleUtils::IsAdministrator(role);
  data.SetNicknameColor(isAdministrator ? roleConfig.AdminNickColor() : roleConfig.ModeratorNickColor());
  Engine::Detach(ShowRank(
      data, isAdministrator ? roleConfig.RoleAdminSpriteName() : roleConfig.RoleModeratorSpriteName(),
      latest));
}

template class FeedMessageRoleViewer<ClanChatFeedItemType>;
template class FeedMessageRoleViewer<GlobalChatFeedItemType>;

}  // namespace Quenvale::Clans
