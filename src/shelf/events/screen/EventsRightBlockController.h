#pragma once

#include <map>
#include <string>
#include <vector>

#include "scene/Template.h"
#include "shelf/events/screen/EventsDateContainerController.h"

namespace Quenvale::GameCore::Features::Events {

// The upright layout shows all events, grouped by days; the wide one those of the selected tab.
class EventsRightBlockController final : public Engine::Component {
 public:
  void SetData(const EventsFeature& eventsFeature, const Block<EventsItemData>& onEventEnter,
               const Block<EventsItemData>& onEventRewardTake, const IGameAdapter& gameAdapter);
  void UpdateData();  // call it once a second
  void OnPageChanged(EventType type);
  bool HaveCurrentEventsSpawned() const { return CountItems(EventType::Current) > 0; }

  void Describe(Engine::Fields& field) override;

 private:
  void Clear();
  std::int64_t CountItems(EventType type) const;
  EventsDateContainerController& GetDateContainerController(const EventsItemData* event);
  void ArrangeGroups();
  void ArrangeItems();

  Engine::Template eventsItemControllerTemplate;
  Engine::Template eventsDateControllerTemplate;
  Engine::Ref<Engine::SceneObject> parentToSpawn;
  Engine::Ref<Engine::SceneObject> eventsEmptyText;  // nothing has ended
  Engine::OptionalRef<Engine::SceneObject> eventsNowEmptyText;
  Engine::OptionalRef<Engine::SceneObject> eventsDurationText;  // for how long rewards wait
  Engine::OptionalRef<Engine::SceneObject> eventsTimeText;      // eventsDurationText of the upright layout
  Engine::OptionalRef<Views::CatalogSpriteView> bgImage;
  Engine::OptionalRef<Engine::SceneObject> scrollRectBGShadowImage;

  std::map<std::string, Engine::Ref<EventsDateContainerController>> eventsDateControllers;
  std::vector<Engine::Ref<EventsItemController>> instantiatedEventItems;
};

}  // namespace Quenvale::GameCore::Features::Events
