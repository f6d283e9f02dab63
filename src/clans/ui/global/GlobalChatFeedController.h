#pragma once

#include <string>

#include "clans/ui/chat/feed/FeedController.h"
#include "clans/ui/global/CountryButtonController.h"

namespace Quenvale::Clans {

class GlobalChatPanel;

// What all players write, or those of the player's country.
class GlobalChatFeedController final : public FeedController<GlobalChatFeedItemType> {
 public:
  Engine::Event<> FeedLoadStarted;  // anew; older pages don't count, here and below
  Engine::Event<> FeedLoadFailed;

  // Before it is first shown.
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
  void ShowSending(bool) override {}  // he can read on meanwhile
  void CheckStateForValidity() override;
  std::int64_t LastReadItemId() const override;

 private:
  Engine::OptionalRef<Engine::SceneObject> emptyFeedCap;  // nobody has written anything yet
  Engine::Ref<GlobalChatPanel> panel;
  Engine::Ref<CountryButtonController> countryButton;
  bool asksForState = false;  // the panel sees to what has failed
};

}  // namespace Quenvale::Clans
