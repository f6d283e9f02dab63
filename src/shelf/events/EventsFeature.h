#pragma once

#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "core/features/Feature.h"
#include "core/features/GCConfig.h"
#include "core/features/ICoreSaveable.h"
#include "libs/catalog/CatalogNamedSprite.h"
#include "shelf/events/EventHandlers.h"
#include "shelf/events/EventsNetworkModule.h"

namespace Quenvale::GameCore {
class IGameAdapter;
}
namespace Quenvale::GameCore::Features::CoreDefaults {
class CoreDefaultsFeature;
}

namespace Quenvale::GameCore::Features::Events {

// How the events of one type look.
struct EventContainer {
  std::int32_t eventId = 0;  // their eventType
  bool isRare = false;
  std::string nameLoc;
  CatalogSingleSprite sprite;

  void Describe(Engine::Fields& field) { ENGINE_FIELDS(field, eventId, isRare, nameLoc, sprite); }
};

struct EventsFeatureConfig final : FeatureConfig {
  bool useNetworkMock = false;
  CatalogSingleSprite bgSprite;
  CatalogSingleSprite gameSprite;
  std::vector<EventContainer> eventContainerList;

  void Describe(Engine::Fields& field) override {
    FeatureConfig::Describe(field);
    ENGINE_FIELDS(field, useNetworkMock, bgSprite, gameSprite, eventContainerList);
  }
};

// Stores when events end, so events that end together count as one.
struct EventsState {
  std::vector<std::int64_t> viewedEvents;
  std::vector<std::int64_t> eventsWithTakenRewards;

  void Describe(Engine::Fields& field) {
    field("viewed_events", viewedEvents);
    field("events_with_taked_rewards", eventsWithTakenRewards);
  }
};

// The calendar of timed events. Handlers can open the events of a type and pay their rewards
// (EventHandlers.h); for all other types the game adapter does that.
class EventsFeature final : public Feature, public ICoreSaveable {
 public:
  struct Constants {
    static constexpr std::int32_t VersusEvent = 0;
    static constexpr std::int32_t DailyEvent = 1;
  };

  explicit EventsFeature(const EventsFeatureConfig& config);

  std::vector<FeatureDependencyType> DependencyMask() const override;

  const EventsFeatureConfig& Config() const { return config; }
  const EventsState& State() const { return state; }
  const std::optional<EventsData>& Data() const { return data; }  // empty until it is loaded
  void SetData(std::optional<EventsData> newData) { data = std::move(newData); }

  // Loads the calendar.
  void GetMainInfo(Block<> onSuccess, FailBlock onFail);

  // The number of new events, or of rewards to take from past events.
  std::int32_t GetCurrentEventCounter();
  std::int32_t GetFutureEventCounter();
  std::int32_t GetHistoryEventCounter();
  void SetEventViewed(const EventsItemData& item);
  void SetRewardTaken(const EventsItemData& item);
  bool IsContainsInRewardsTaken(std::int64_t endDate) const;
  void ClearViewedEvents();  // forgets events that have left the calendar

  void RegisterRouteHandler(IEventRouteHandler* handler);
  void UnregisterRouteHandler(IEventRouteHandler* handler);
  void RegisterRewardHandler(IEventRewardHandler* handler);
  void UnregisterRewardHandler(IEventRewardHandler* handler);

  bool OpenEvent(const EventsItemData& item);  // false if there is nothing to show
  // Pays the reward, but only once. Ask the server first, with TakeRewardAndSubmitResult.
  void TakeReward(const EventsItemData& item, Block<> onSuccess);
  // Asks the server if the player can still take the reward. If so, onSuccess gets a callback: call it once
  // the player has the reward. It saves the game, and then tells the server.
  void TakeRewardAndSubmitResult(std::int32_t eventId, Block<Block<>> onSuccess, FailBlock onFail);

  std::string SaveKey() const override { return "evnts"; }
  Engine::Json GenerateSaveData() override { return Engine::ToJson(state); }
  void PrepareFromSave(const Engine::Json& saveData) override { Engine::ReadTolerantly(saveData, state); }

 protected:
  Engine::Task<> InitProcess(FeaturesInitOptions initOptions, IFeatureStorage& featureStorage) override;

 private:
  IGameAdapter& Game() const;
  std::string PlayerId() const;
  FailBlock LogFailure(const std::string& what, FailBlock onFail = {}) const;
  void TellOfTakenRewards() const;
  std::int32_t CountNew(const std::vector<EventsItemData>& events) const;
  void SubmitReward(std::int32_t eventId);

  const EventsFeatureConfig& config;
  EventsState state;
  std::optional<EventsData> data;
  std::vector<IEventRouteHandler*> routeHandlers;
  std::vector<IEventRewardHandler*> rewardHandlers;
  std::unique_ptr<IEventsNetworkModule> networkModule;
  IFeatureStorage* features = nullptr;
  CoreDefaults::CoreDefaultsFeature* defaults = nullptr;
};

struct EventsFeatureExtensions {
  static EventsFeature* Events(const IFeatureStorage& storage) {
    return storage.FindFeature<EventsFeature>();
  }
};

}  // namespace Quenvale::GameCore::Features::Events
