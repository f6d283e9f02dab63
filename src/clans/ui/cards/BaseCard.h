#pragma once

#include <optional>

#include "clans/ui/ClanPages.h"
#include "scene/Component.h"
#include "scene/SceneObject.h"
#include "widgets/Text.h"

namespace Quenvale::Clans {

// The mark on a card, such as the number of new things behind it.
class CardActivityMark final : public Engine::Component {
 public:
  Engine::Event<> onActivityChange;

  int EventsCount() const { return eventsCount; }
  void SetEventsCount(int count);
  bool MarkActive() const { return eventsCount > 0; }

  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, mark, counter); }

 protected:
  void OnStart() override;

 private:
  void UpdateView();

  Engine::Ref<Engine::SceneObject> mark;
  Engine::OptionalRef<Engine::Text> counter;
  bool started = false;
  int eventsCount = 0;
};

// A card that leads elsewhere, in the strip of a CardsListController.
class BaseCard : public Engine::Component {
 public:
  void Inject(const FragmentsSystem& newSystem) { system.emplace(newSystem); }
  virtual void CheckForUpdates() {}
  Engine::Ref<CardActivityMark> Mark() const { return Object().Find<CardActivityMark>(); }  // may be null

  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, button); }

 protected:
  void OnStart() override {
    button->Clicked.Add(*this, [this] { OnClick(); });
  }
  virtual void OnClick() = 0;
  const FragmentsSystem& System() const { return system.value(); }

 private:
  Engine::Ref<Engine::Button> button;
  std::optional<FragmentsSystem> system;
};

}  // namespace Quenvale::Clans
