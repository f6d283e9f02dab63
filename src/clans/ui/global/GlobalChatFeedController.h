#pragma once

#include <string>

#include "clans/ui/chat/feed/FeedController.h"
#include "clans/ui/global/CountryButtonController.h"

namespace Quenvale::Clans {

class GlobalChatPanel;

// The chat of all players, or only of those in the player's country.
class GlobalChatFeedController final : public FeedController<GlobalChatFeedItemType> {
 public:
  Engine::Event<> FeedLoadStarted;  // both events are only for reloads, not for older pages
  Engine::Event<> FeedLoadFailed;

  // Call it before the chat is first shown.
  void Inject(GlobalChatPanel& newPanel, ChatingControl<GlobalChatFeedItemType>& newChating,
              CountryButtonController& newCountryButton, ContextController& context,
              const FragmentsSystem& fragments, LoaderController& newLoader);
  void Leave() { SetActiveScroll(nullptr); }

  void Describe(Engine::Fields& field) override {
    FeedController::Describe(field);
    ENGINE_FIELDS(field, emptyFeedCap);
  }

  void ReloadFeed(bool hide, bool updateLastFeedId, bool showLoader) override;
  void SendMessageRequest(const ChatMessage& message) override;
  // Advertises the player's clan.
  void SendClanRequest(const std::string& text);

 protected:
  void OnCreated() override;

  void LoadFeed(const FeedPageRequest& request) override;
  void OnLoadFeedFailed(const FeedPageRequest& request, std::int64_t code,
                        const std::string& message) override;
  void FilterItems(Items& items) override;
  void AfterUpdate() override;
  void ShowSending(bool) override {}  // no loader: the player can read on
  void CheckStateForValidity() override;
  std::int64_t LastReadItemId() const override;

 private:
  Engine::OptionalRef<Engine::SceneObject> emptyFeedCap;  // nobody has written anything yet
  Engine::Ref<GlobalChatPanel> panel;
  Engine::Ref<CountryButtonController> countryButton;
  bool asksForState = false;  // whether a failure made the panel check the state
};

}  // namespace Quenvale::Clans
