#pragma once

#include <memory>
#include <optional>
#include <string>
#include <utility>
#include <vector>

#include "clans/modules/stickers/StickersStorage.h"
#include "clans/service/clanserver/Clan.h"
#include "clans/ui/chat/feed/FeedController.h"
#include "clans/ui/chat/filter/FeedFilterController.h"
#include "clans/ui/chat/input/ClanChatChatingControl.h"
#include "clans/ui/chat/pinned/PinnedMessageBarController.h"
#include "clans/ui/chat/push/PushSettingsController.h"

namespace Quenvale::Clans {

class LandingClanPanel;

// The chat of the player's clan on the landing, with the message that its leaders have pinned.
class LandingFeedController final : public FeedController<ClanChatFeedItemType> {
 public:
  Engine::Event<> OnOpenInvitesRequest;

  // Call it before the chat is first shown.
  void Inject(LandingClanPanel& newLanding, ContextController& context, const FragmentsSystem& fragments,
              LoaderController& newLoader);

  void ReloadFeed(bool hide, bool updateLastFeedId, bool showLoader) override;
  const std::shared_ptr<ClanChatFeedItem>& CurrentPinnedMessage() const { return currentPinnedMessage; }
  std::int64_t PinnedMessageId() const override {
    return currentPinnedMessage ? currentPinnedMessage->id : 0;
  }

  void Describe(Engine::Fields& field) override;

 protected:
  void OnCreated() override;
  void OnEnabled() override;
  void OnDisabled() override { stickers.reset(); }

  void LoadFeed(const FeedPageRequest& request) override;
  void OnLoadFeedFailed(const FeedPageRequest& request, std::int64_t code,
                        const std::string& message) override;
  void CheckStateForValidity() override;
  void FilterItems(Items& items) override;
  void ValidateFeedProfile(std::set<std::string>& profiles,
                           const FeedItem<ClanChatFeedItemType>& item) override;
  bool CheckCustomPlayerGroup(const FeedItem<ClanChatFeedItemType>& item,
                              const std::string& playerId) const override;
  bool IsWrittenByGame(const FeedItem<ClanChatFeedItemType>& item) const override {
    return item.feedType == ClanChatFeedItemType::PlayerBadge;
  }
  void AfterUpdate() override;
  void UpdateFirst(const FeedPageRequest& request) override;
  void ShowAgain() override;
  void OfferRetry() override;
  void ClanChanged() override;

 private:
  void AddActionBar(const FragmentsSystem& fragments);
  void OnStickersLoaded();
  void ShowClan();
  bool KnowsRolesOf(const ClanChatFeed& feed) const;
  void OnFixedMessageLoaded(std::shared_ptr<ClanChatFeedItem> item);

  Engine::Ref<ClanChatChatingControl> chating;
  Engine::Ref<Engine::SceneObject> emptyFeedCap;  // shown instead of an empty chat
  Engine::Ref<Engine::ScrollView> emptyFeedScroll;
  Engine::OptionalRef<Engine::Button> inviteButton;
  Engine::Ref<Engine::Text> clanNameText;
  Engine::Ref<Engine::Text> clanTagText;
  Engine::Ref<FeedFilterController> feedFilter;
  Engine::Ref<PushSettingsController> pushSettingsController;
  Engine::Ref<PinnedMessageBarController> fixedMessageBarController;
  Engine::Ref<Engine::SceneObject> actionBarPlace;

  Engine::Ref<LandingClanPanel> landing;
  std::shared_ptr<Clan> clan;
  std::vector<std::pair<const FilterData*, std::int32_t>> filterTypes;  // as they were at the last reload
  std::shared_ptr<ClanChatFeedItem> currentPinnedMessage;
  std::optional<StickersUse> stickers;  // only while the chat is shown
  bool lacksStickers = false;           // some messages are left out until their stickers are loaded
};

}  // namespace Quenvale::Clans
