#pragma once

#include <optional>

#include "clans/ui/landing/ErrorController.h"
#include "shelf/clanevents/ui/EventCard.h"

namespace Quenvale::Clans {

class EventsCore;

// Holds the card of the event that has one now, if any. It stands on the landing of a game whose clans have
// events. Whoever owns it injects it as it is created.
class EventCardsContainer final : public Engine::Component {
 public:
  // What goes wrong is shown by that error view. Without events there is nothing to do.
  void Inject(const FragmentsSystem& newSystem, ErrorController& newErrorController);

  bool IsCurrentCard(const EventCard& other) const { return card && &*card == &other; }
  void DestroyCurrentCard();

  void HideError() { errorController->Hide(); }
  void BlockErrors() { isErrorsBlocked = true; }
  void UnblockErrors();

 protected:
  void OnStart() override;

 private:
  void LookForCard();
  void OnEventStateChanged();
  void ShowError(const GameCore::Block<>& repeat);

  EventsCore* events = nullptr;
  std::optional<FragmentsSystem> system;
  Engine::Ref<ErrorController> errorController;
  Engine::Ref<EventCard> card;  // or none
  bool isErrorsBlocked = false;
};

}  // namespace Quenvale::Clans
