#pragma once

#include <string>

#include "shelf/events/EventsFeature.h"
#include "shelf/events/screen/EventsItemController.h"
#include "ui/widgets/CatalogSpriteView.h"
#include "widgets/Button.h"
#include "widgets/Toggle.h"

namespace Quenvale::GameCore::Features::Events {

// Opens one of the tabs: now, soon or before.
class EventsDateButtonController final : public Engine::Component {
 public:
  Engine::Button& Button() const { return *button; }
  void SetCounter(std::int32_t count);  // new events, or rewards to take
  void SetSelectedBGEnabled(bool enabled) { selectedBGImage->SetActive(enabled); }
  void SetDivImageEnabled(bool enabled) { divImage->SetActive(enabled); }
  void SetDescColor(bool isSelected) {
    descText->SetColor(isSelected ? selectedDescColor : defaultDescColor);
  }

  void Describe(Engine::Fields& field) override {
    ENGINE_FIELDS(field, selectedBGImage, divImage, notificationCounter, notificationCounterText, button,
                  descText, defaultDescColor, selectedDescColor);
  }

 private:
  Engine::Ref<Engine::SceneObject> selectedBGImage;
  Engine::Ref<Engine::SceneObject> divImage;
  Engine::Ref<Engine::SceneObject> notificationCounter;
  Engine::Ref<Engine::Text> notificationCounterText;
  Engine::Ref<Engine::Button> button;
  Engine::Ref<Engine::Text> descText;
  Engine::Color defaultDescColor;
  Engine::Color selectedDescColor;
};

// Chooses what the right block shows in the wide layout. In both layouts, marks the shown events as seen.
class EventsLeftBlockController final : public Engine::Component {
 public:
  void SetData(EventsFeature& newEventsFeature, Block<EventType> newOnPageChanged);
  void UpdateCounters();
  void OnButtonSelected(EventType type);

  void Describe(Engine::Fields& field) override {
    ENGINE_FIELDS(field, pushContainer, pushToggle, nowDateButton, soonDateButton, beforeDateButton,
                  gameIconContainer, gameIconImage);
  }

 private:
  void Mark(EventType type);

  Engine::OptionalRef<Engine::SceneObject> pushContainer;  // hidden, since the game can't send reminders yet
  Engine::OptionalRef<Engine::Toggle> pushToggle;

  // Only in the wide layout.
  Engine::OptionalRef<EventsDateButtonController> nowDateButton;
  Engine::OptionalRef<EventsDateButtonController> soonDateButton;
  Engine::OptionalRef<EventsDateButtonController> beforeDateButton;
  Engine::OptionalRef<Engine::SceneObject> gameIconContainer;
  Engine::OptionalRef<Views::CatalogSpriteView> gameIconImage;

  Engine::Ref<EventsFeature> eventsFeature;
  Block<EventType> onPageChanged;
};

}  // namespace Quenvale::GameCore::Features::Events
