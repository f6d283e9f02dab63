#pragma once

#include <optional>

#include "clans/ui/landing/ErrorController.h"
#include "shelf/clanevents/ui/EventCard.h"

namespace Quenvale::Clans {

class EventsCore;

// Shows the card of the current event on the clans' landing page. Its owner calls Inject in OnCreated.
class EventCardsContainer final : public Engine::Component {
 public:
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
  Engine::Ref<EventCard> card;
  bool isErrorsBlocked = false;
};

}  // namespace Quenvale::Clans
