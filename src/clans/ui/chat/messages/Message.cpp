#include "clans/ui/chat/messages/Message.h"

#include "clans/service/core/ClansFeature.h"
#include "clans/service/core/ValidateHelper.h"
#include "clans/ui/chat/feed/ChatCommandHandler.h"
#include "core/catalogs/ApplicationSettings.h"
#include "core/host/QVGC.h"
#include "events/Bound.h"
#include "libs/ui/ScreenOrientationExtensions.h"

namespace Quenvale::Clans {
namespace {

constexpr int kWithoutHeadPadding = 4;

}  // namespace

template <class T>
void Message<T>::Inject(ChatCommandHandler<T>& newCommandHandler) {
  if (!commandHandler) Prepare();
  commandHandler = &newCommandHandler;
}

template <class T>
void Message<T>::Prepare() {
  if (useRoleView) roleView.emplace(*TheClans().Configuration().chatRoleConfiguration, roleViewData);
  layoutGroup = Object().template Find<Engine::LayoutGroup>();
  if (!layoutGroup) return;
  auto padding = layoutGroup->GetPadding();
  withHeadPadding = padding.top;
  const auto orientation = GameCore::QVGC::AppSettings()->Screen().targetOrientation;
  if (GameCore::ScreenOrientationExtensions::IsPortrait(orientation)) return;
  padding.left = landscapeLeftPadding;
  padding.right = landscapeRightPadding;
  layoutGroup->SetPadding(padding);
}

// An answer has a head even in the middle of a group.
template <class T>
void Message<T>::SetData(SharedItem item, bool isGroupHead, bool isPlayerMessage) {
  feedItem = std::move(item);
  isHead = isGroupHead || (feedItem && (feedItem->IsAnswerMessage() || feedItem->IsAnswerMessageDeleted()));
  isOwn = isPlayerMessage;
  interactable = true;
  if (roleView) roleView->SetData(feedItem);
  UpdateViews();
}

template <class T>
void Message<T>::UpdateViews() {
  if (layoutGroup) {
    auto padding = layoutGroup->GetPadding();
    padding.top = isHead ? withHeadPadding : kWithoutHeadPadding;
    layoutGroup->SetPadding(padding);
  }
  if (playerMessageMark) playerMessageMark->SetActive(isOwn);
  UpdateInteractableViews();
}

template <class T>
std::string Message<T>::DateText() const {
  return ValidateHelper::ToLocalMessageDate(feedItem->date);
}

template <class T>
void Message<T>::SetInteractable(bool value) {
  interactable = value;
  UpdateInteractableViews();
}

template <class T>
void Message<T>::GetProfile(const std::string& playerId, std::function<void(const Profile&)> callback) {
  const auto give = [this, shown = feedItem, callback = std::move(callback)](const Profile& profile) {
    if (shown == feedItem) callback(profile);
  };
  auto& cache = *TheClans().State().ProfileCache();
  const auto giveKnown = [&cache, playerId, give](auto&&...) { give(cache.GetCachedPlayer(playerId)); };
  cache.GetPlayerAsync(playerId, Engine::Bound(*this, give), Engine::Bound(*this, giveKnown));
}

template <class T>
void Message<T>::OpenProfile(const std::string& playerId) {
  const auto& clan = TheClans().State().Clan();
  commandHandler->OpenPlayerProfile(playerId, clan ? clan->Id : "");
}

template class Message<ClanChatFeedItemType>;
template class Message<GlobalChatFeedItemType>;

}  // namespace Quenvale::Clans
