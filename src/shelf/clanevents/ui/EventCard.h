#pragma once

#include <optional>

#include "clans/ui/ClanPages.h"
#include "core/results/Callbacks.h"
#include "scene/Component.h"
#include "shelf/clanevents/ClanEvent.h"

namespace Quenvale::Clans {

class EventCardsContainer;

// Shows on the landing how an event stands.
class EventCard : public Engine::Component {
 public:
  Engine::Event<GameCore::Block<>> OnError;  // it lacks something; with the way to try again

  void Inject(EventCardsContainer& newContainer, const FragmentsSystem& newSystem);
  // False if this card is not for that event: then it has to go.
  virtual bool UpdateCardWithEvent(ClanEvent& event) = 0;
  virtual void ExternalCheck() = 0;  // errors are shown again: is there one?
  void DestroyCard();

 protected:
  virtual void OnInjectFinish() {}
  void ShowError(GameCore::Block<> repeat) { OnError.Raise(std::move(repeat)); }
  void HideError();  // it has worked after all
  const FragmentsSystem& System() const { return system.value(); }

 private:
  Engine::Ref<EventCardsContainer> container;
  std::optional<FragmentsSystem> system;
};

}  // namespace Quenvale::Clans
