// Clan mates ask each other for wood and ore, and give them: the player in the chat of his clan, his mate
// through these buttons.

#include <algorithm>

#include "clans/service/clanserver/FeedCommands.h"
#include "clans/service/clanserver/ResourceCommands.h"
#include "clans/ui/resources/FeedCustomActions.h"
#include "core/results/Logger.h"
#include "host/HostButton.h"
#include "host/HostGame.h"
#include "host/gifts/ClanMate.h"
#include "host/gifts/Stock.h"
#include "scene/ComponentType.h"
#include "ui/notifications/NotificationsFeature.h"
#include "widgets/Button.h"

namespace Host {
namespace {

using namespace Quenvale::Clans;
using Quenvale::GameCore::Failure;
using Quenvale::GameCore::Features::Screens::ClanFragmentKind;

// Lets the mate act, and shows the outcome as a notification.
void LetMate(Engine::Task<std::string> act) {
  using namespace Quenvale::GameCore::Features::Notifications;
  // Makes a callback for either outcome. It takes any number of strings and joins them, so it
  // serves for a result as well as for a warning, and gives an empty text if there are none.
  const auto tell = [](NotificationType type) {
    return [type](auto&&... reason) {
      std::string text;
      ((text += std::string(reason)), ...);
      GetFeature<NotificationsFeature>().ShowNotification(type, text);
    };
  };
  Quenvale::GameCore::Report(std::move(act), tell(NotificationType::Positive),
                             [tell](std::int64_t code, const std::string& message) {
                               // The code goes in front: a failure with code 0 reads "0 You have
                               // asked for nothing". The callback holds its own copy of tell,
                               // because the answer may come after LetMate has returned.
                               tell(NotificationType::Warning)(std::to_string(code) + " " + message);
                             });
}

Engine::Task<std::string> MateAsks(std::size_t which) {
  auto& mate = Engine::The<ClanMate>();
  // Only a member can ask in the clan. If joining fails, the exception ends the coroutine here and
  // LetMate shows it as a warning.
  co_await mate.Join();
  // A copy, since the list returned by All is gone after this statement while the resource is
  // needed for the request. 0 is wood and 1 is ore, and at throws for anything beyond.
  const auto resource = Stock::All().at(which);
  co_await mate.Ask(Commands::RequestResource{mate.Id(), resource.type, resource.id, Stock::kRequested});
  co_return "Hazel asks";
}

// Gives what the player has asked for last.
Engine::Task<std::string> MateGives() {
  auto& mate = Engine::The<ClanMate>();
  co_await mate.Join();
  const IState& state = TheClans().State();
  const std::string playerId = state.Game()->PlayerId();
  // The player's clan is read only after Join, which fails if he has none.
  const auto feed = co_await mate.Ask(Commands::GetTimeline{mate.Id(), state.Clan()->Id, 1, {}});
  // Takes the first match, so it is the latest request as long as the feed begins with the newest
  // entry.
  const auto request = std::ranges::find_if(feed.FeedItems, [&](const auto& item) {
    return item->feedType == ClanChatFeedItemType::ResourceRequest && item->playerId == playerId;
  });
  if (request == feed.FeedItems.end()) throw Failure(0, "You have asked for nothing");
  // Refers into feed, which lives in the coroutine and therefore lasts through the wait below.
  const auto& info = (*request)->info;
  // One press gives 1, so a larger request takes several.
  co_await mate.Ask(Commands::SendResource{mate.Id(), info.requestId, info.resourceType, info.resourceId, 1});
  co_return "Hazel gives";
}

const HostButton askForWood("Clan mate", "Wants wood", [] { LetMate(MateAsks(0)); });
const HostButton askForOre("Clan mate", "Wants ore", [] { LetMate(MateAsks(1)); });
const HostButton give("Clan mate", "Gives", [] { LetMate(MateGives()); });
// 2 is the id of ore. Taking the whole amount leaves none, which makes room again below the limit
// that Stock::Add sets for ore.
const HostButton useUpOre("Gifts", "Use up ore", [] { Stock::Take(2, Stock::Amount(2)); });

// A game's own button beside those for resources makes all of them small. This one leads to the player's
// badges.

struct OwnButton {
  Engine::Event<> Changed;
  bool isShown = false;
};

// Switches the button on and off. The state changes before the event is raised, because listeners
// ask for the buttons again and have to find the new state.
const HostButton ownButton("Gifts", "Own button", [] {
  auto& own = Engine::The<OwnButton>();
  own.isShown = !own.isShown;
  own.Changed.Raise();
});

class BadgesActionButton final : public FeedCustomActionButton {
 public:
  std::string Id() const override { return "badges"; }
  std::int32_t Index() const override { return 0; }
};

class HostActions final : public SimpleFeedCustomActionController {
 public:
  // Counted from Buttons, so the number and the list agree whether the button is shown or not.
  std::int32_t ButtonsCount() override { return static_cast<std::int32_t>(Buttons().size()); }
  FeedCustomActionButtons Buttons() override {
    // While the button is off the list is empty, as if the game had none of its own.
    return Engine::The<OwnButton>().isShown ? SimpleFeedCustomActionController::Buttons()
                                            : FeedCustomActionButtons();
  }
  void Inject(ClanCore& core, const FragmentsSystem& fragments) override {
    SimpleFeedCustomActionController::Inject(core, fragments);
    // The feed may already be on screen when the switch is pressed, so it is told to update its
    // buttons.
    Engine::The<OwnButton>().Changed.Add(*this, [this] { OnButtonsUpdated(); });
  }
  void ButtonAdded(FeedCustomActionButton& button) override {
    button.Object().Get<Engine::Button>().Clicked.Add(
        *this, [this] { fragmentsSystem->ShowFragment(ClanFragmentKind::PlayerBadges); });
  }
  // Undoes ButtonAdded under the same owner. Without it, a button that is added again would answer
  // one press twice.
  void ButtonRemoved(FeedCustomActionButton& button) override {
    button.Object().Get<Engine::Button>().Clicked.Remove(*this);
  }
};

const Engine::ComponentType<BadgesActionButton> badgesActionButtonType;
const Engine::ComponentType<HostActions> hostActionsType;

}  // namespace
}  // namespace Host
