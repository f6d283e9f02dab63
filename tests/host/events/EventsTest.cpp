/*
 * Tests the calendar of events against a game that writes down each call in one string, so that
 * both the calls and their order can be compared. The fixture sets up the clock, save and events
 * features with a mock in place of the network, and loads the calendar before each test. The tests
 * cover what is remembered as seen or taken, who is asked to open an event or pay for it, when the
 * server hears of a reward, and what the rows show.
 */
#include "core/clock/ChronometerFeature.h"
#include "data/Assets.h"
#include "frame/Clock.h"
#include "persistence/save/SaveFeature.h"
#include "shelf/events/EventsFeature.h"
#include "shelf/events/screen/EventsItemController.h"
#include "support/FakeGameAdapter.h"
#include "ui/GameUiTest.h"

namespace Quenvale::GameCore::Features::Events {
namespace {

using Engine::Json;

// Pays when the test says so, and writes down what it was asked for.
class TestGame final : public FakeGameAdapter, public IEventRouteHandler, public IEventRewardHandler {
 public:
  std::string done;
  bool isRouteAvailable = true;
  Block<> pay;

  bool ShowEventScreen(std::int32_t type) override {
    done += "game opens " + std::to_string(type) + "; ";
    // The refusal comes back through OpenEvent, which lets a test tell the game's answer from the
    // handler's.
    return false;
  }
  void TakeEventReward(std::int32_t type, std::int32_t place, const Json&, Block<> onSuccess) override {
    done += "game pays " + std::to_string(type) + " for place " + std::to_string(place) + "; ";
    // Kept but not called. An event that counts as taken in these tests does so without the game's
    // word that it has paid.
    pay = std::move(onSuccess);
  }

  std::int32_t EventTypeId() const override { return EventsFeature::Constants::VersusEvent; }
  bool IsRouteAvailable() const override { return isRouteAvailable; }
  void OpenEvent(const EventsItemData&) override { done += "opens; "; }
  void TakeEventReward(const EventsItemData& item, Block<>) override {
    done += "pays " + std::to_string(item.eventId) + "; ";
  }
};

// A base class of its own, named before GameUiTest: bases are constructed in that order, and the
// functions handed to GameUiTest refer to these members.
struct EventsSettings {
  EventsFeatureConfig config;
  Save::SaveFeatureConfig saveConfig;
  Chronometer::ChronometerFeatureConfig clockConfig;
};

// The calendar is made up, and needs no server.
class EventsTest : public EventsSettings, public GameUiTest {
 protected:
  EventsTest()
      : GameUiTest({[&clockConfig = clockConfig] {
                      return std::make_unique<Chronometer::ChronometerFeature>(
                          clockConfig, Engine::The<QVGCInstance>().appEvents);
                    },
                    [&saveConfig = saveConfig] {
                      Engine::ReadStrictly(Engine::ReadJsonAsset("features/save.json"), saveConfig, "save");
                      return std::make_unique<Save::SaveFeature>(saveConfig,
                                                                 Engine::The<QVGCInstance>().appEvents);
                    },
                    [&config = config] { return std::make_unique<EventsFeature>(config); }}) {
    // The settings come before the start, and the calendar last. The tests read events.Data() at
    // once, without letting time pass.
    config.useNetworkMock = true;
    config.eventContainerList = {{.eventId = 0}, {.eventId = 1}};
    StartFeatures();
    Connect(game);
    events.GetMainInfo({}, {});
  }

  // Current, future and past events, in this order: "1 5 2" means one, five and two.
  std::string Counters() {
    return std::to_string(events.GetCurrentEventCounter()) + " " +
           std::to_string(events.GetFutureEventCounter()) + " " +
           std::to_string(events.GetHistoryEventCounter());
  }

  TestGame game;
  // Bound before the constructor's body runs, so the feature already exists when its settings are
  // filled in there.
  EventsFeature& events = features.GetFeature<EventsFeature>();
};

TEST_F(EventsTest, KnowsByTheirEndsWhatThePlayerHasSeenAndTaken) {
  EXPECT_EQ(Counters(), "1 5 2");
  // A copy, so the items stay as they were while the calls below change the feature's state.
  const EventsData data = *events.Data();
  events.SetEventViewed(data.futureEvents[0]);
  events.SetEventViewed(data.futureEvents[0]);
  // The list has a third past event although the counter said 2, so the counter isn't the length
  // of the list. Taking this reward lowers it from 2 to 1.
  events.TakeReward(data.historyEvents[2], {});
  events.TakeReward(data.historyEvents[2], {});
  EXPECT_EQ(game.done, "game pays 1 for place 1; ") << "once";
  EXPECT_EQ(Counters(), "1 4 1");

  const Json saved = events.GenerateSaveData();
  // Goes through text, as a stored save would, so a value that doesn't survive writing and parsing
  // shows up in the comparison.
  events.PrepareFromSave(Json::Parse(saved.Text()));
  EXPECT_EQ(events.GenerateSaveData(), saved);
  EXPECT_EQ(saved["viewed_events"].Count(), 1);
  events.SetData(EventsData());
  EXPECT_EQ(Counters(), "0 0 0");
  EXPECT_EQ(events.GenerateSaveData()["viewed_events"].Count(), 0) << "the calendar has forgotten it";
  // Unlike the viewed events, a taken reward is still remembered when its event has left the
  // calendar.
  EXPECT_EQ(events.GenerateSaveData()["events_with_taked_rewards"].Count(), 1);
}

TEST_F(EventsTest, AsksWhoeverKnowsTheTypeAndThenTheGame) {
  const EventsItemData versus = events.Data()->currentEvents[0];
  events.RegisterRouteHandler(&game);
  events.RegisterRewardHandler(&game);
  EXPECT_TRUE(events.OpenEvent(versus));
  // The handler stays registered but declines, so the event goes on to the game, whose false is
  // the result.
  game.isRouteAvailable = false;
  EXPECT_FALSE(events.OpenEvent(versus));
  events.TakeReward(events.Data()->historyEvents[1], {});
  // From here on the same kind of reward goes to the game: "pays 1" comes from the handler, "game
  // pays 1 for place 1" from the adapter.
  events.UnregisterRewardHandler(&game);
  events.TakeReward(events.Data()->historyEvents[2], {});
  EXPECT_EQ(game.done, "opens; game opens 0; pays 1; game pays 1 for place 1; ");
}

TEST_F(EventsTest, TellsTheServerOfARewardOnlyOnceItIsSaved) {
  std::string told;
  // Keeps only the message about the submission, as other features may log in the meantime.
  Engine::The<Engine::Log>().listener = [&](auto, auto, std::string_view message) {
    if (message.starts_with("Reward collection")) told = message;
  };
  // Submits at once, yet nothing may be told while the reward is unsaved, however much time
  // passes.
  events.TakeRewardAndSubmitResult(1, [](const Block<>& submit) { submit(); }, {});
  Pass(1);
  EXPECT_EQ(told, "");
  auto& saves = features.GetFeature<Save::SaveFeature>();
  saves.PostInit();
  saves.SaveManager()->Save(Save::SavePriority::Important);
  saves.SaveOnExit();
  Pass(1);
  EXPECT_EQ(told, "Reward collection submitted: True");
}

TEST_F(EventsTest, RowsTellHowLongAgoOrHowSoon) {
  constexpr std::int64_t now = 1700000000;  // 22:13 on the 14th of November
  Engine::The<Engine::Clock>().Simulate(now, 0);
  // Times are offsets from now. A start up to 3600 seconds ahead is "soon"; 3661 seconds after
  // 22:13:20 is 23:14:21, shown as "23.14". Past events count from their end and round up: 90
  // seconds become 2 minutes, 5400 seconds 2 hours. After a full day, 86400 seconds, the row shows
  // the date, here the 13th of November.
  const struct {
    EventType type;
    std::int64_t start;
    std::int64_t end;
    const char* text;  // "soon" if the row shows "Hot"
  } cases[] = {
      {EventType::Future, 3600, 9000, "soon"},
      {EventType::Future, 1, 9000, "soon"},
      {EventType::Future, 3661, 9000, "23.14"},
      {EventType::History, -9000, -59, "<1 MINUTES_SHORT"},
      {EventType::History, -9000, -90, "2 MINUTES_SHORT"},
      {EventType::History, -9000, -5400, "2 HOURS_SHORT"},
      {EventType::History, -100000, -86400, "13\nMONTH_11"},
  };
  for (const auto& [type, start, end, text] : cases) {
    auto& row = Engine::Template("events/Row").Create(Engine::The<Engine::Scenes>().Active().Root());
    row.Get<EventsItemController>().SetData({.eventType = 1, .startDate = now + start, .endDate = now + end},
                                            type, {}, {}, game, events);
    const bool isSoon = row.GetPath("Hot").IsActive();
    EXPECT_EQ(isSoon ? "soon" : row.GetPath("Time").Get<Engine::Text>().GetText(), text)
        << start << " " << end;
  }
}

}  // namespace
}  // namespace Quenvale::GameCore::Features::Events
