#pragma once

#include <cstdint>
#include <vector>

#include "shelf/events/screen/EventsItemController.h"

namespace Quenvale::GameCore::Features::Events {

// The heading of a group of events.
struct EventsDateData {
  std::int64_t startDate = 0;
  bool IsHistory = false;
  std::int32_t EventsCount = 0;
};

// A group of events under a heading: those of one day, or all that have ended. Only in the upright layout.
class EventsDateContainerController final : public Engine::Component {
 public:
  void SetData(const Events::EventsDateData& newData);
  void UpdateViews();

  void AddItem(EventsItemController& row);
  void SortData();  // events with a reward to take first, then the earliest
  void Clear();     // forgets the rows, which the caller destroys

  const Events::EventsDateData& EventsDateData() const { return eventsDateData; }
  Engine::SceneObject& ItemsContainer() const { return *itemsContainer; }

  void Describe(Engine::Fields& field) override {
    ENGINE_FIELDS(field, dateText, eventsCountText, itemsContainer);
  }

 protected:
  void OnCreated() override;

 private:
  std::string DateText() const;

  Engine::Ref<Engine::Text> dateText;
  Engine::Ref<Engine::Text> eventsCountText;
  Engine::Ref<Engine::SceneObject> itemsContainer;

  Events::EventsDateData eventsDateData;
  std::vector<Engine::Ref<EventsItemController>> itemList;
};

}  // namespace Quenvale::GameCore::Features::Events
