#pragma once

#include <optional>

#include "clans/ui/ClanPages.h"
#include "core/results/Callbacks.h"
#include "scene/Component.h"
#include "shelf/clanevents/ClanEvent.h"

namespace Quenvale::Clans {

class EventCardsContainer;

// Shows on the clans' landing page how an event stands.
class EventCard : public Engine::Component {
 public:
  Engine::Event<GameCore::Block<>> OnError;  // loading has failed; the argument tries again

  void Inject(EventCardsContainer& newContainer, const FragmentsSystem& newSystem);
  // False if the card is for another event, and has to be replaced.
  virtual bool UpdateCardWithEvent(ClanEvent& event) = 0;
  virtual void ExternalCheck() = 0;  // raises OnError again if loading has failed
  void DestroyCard();

 protected:
  virtual void OnInjectFinish() {}
  void ShowError(GameCore::Block<> repeat) { OnError.Raise(std::move(repeat)); }
  void HideError();  // when loading has worked after all
  const FragmentsSystem& System() const { return system.value(); }

 private:
  Engine::Ref<EventCardsContainer> container;
  std::optional<FragmentsSystem> system;
};

}  // namespace Quenvale::Clans
