/*
 * Ties an event card to the container that shows it.
 */
#include "shelf/clanevents/ui/EventCard.h"

#include "shelf/clanevents/ui/EventCardsContainer.h"

namespace Quenvale::Clans {

void EventCard::Inject(EventCardsContainer& newContainer, const FragmentsSystem& newSystem) {
  container = newContainer;
  system.emplace(newSystem);
  // Comes last, so that overrides can already use System().
  OnInjectFinish();
}

void EventCard::HideError() {
  if (container && container->IsCurrentCard(*this)) container->HideError();
}

void EventCard::DestroyCard() {
  if (IsDestroyed()) return;
  // The container has to drop its own reference too, so it destroys the card it shows.
  if (container && container->IsCurrentCard(*this)) return container->DestroyCurrentCard();
  Engine::Destroy(Object());
}

}  // namespace Quenvale::Clans
