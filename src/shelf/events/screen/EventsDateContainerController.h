#pragma once

#include <cstdint>
#include <vector>

#include "shelf/events/screen/EventsItemController.h"

namespace Quenvale::GameCore::Features::Events {

// The head of a group: the day on which its events start, or the ended ones.
struct EventsDateData {
  std::int64_t startDate = 0;
  bool IsHistory = false;
  std::int32_t EventsCount = 0;
};

// The events of one day, or the ended ones, under a head; only in the upright layout.
class EventsDateContainerController final : public Engine::Component {
 public:
  void SetData(const Events::EventsDateData& newData);
  void UpdateViews();

  void AddItem(EventsItemController& row);
  void SortData();  // those with a reward to take first, and the earliest
  void Clear();     // its rows are gone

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
