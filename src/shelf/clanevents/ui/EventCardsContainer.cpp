/*
 * Keeps one card in step with the event that should have one. A reported change and a check each
 * second both end in OnEventStateChanged, which updates the card or replaces it. Errors of the
 * card go to the shared error controller together with a way to try again. Inject has to come
 * before OnStart, which does nothing without events.
 */
#include "shelf/clanevents/ui/EventCardsContainer.h"

#include "clans/service/core/ClansFeature.h"
#include "motion/Motion.h"
#include "scene/ComponentType.h"
#include "scene/SceneObject.h"
#include "shelf/clanevents/EventsCore.h"
#include "ui/localization/LocalizationFeature.h"

namespace Quenvale::Clans {
namespace {

const Engine::ComponentType<EventCardsContainer> eventCardsContainerType;

}  // namespace

void EventCardsContainer::Inject(const FragmentsSystem& newSystem, ErrorController& newErrorController) {
  events = TheClans().State().ClanModules().Find<EventsCore>();
  system.emplace(newSystem);
  errorController = newErrorController;
}

void EventCardsContainer::OnStart() {
  if (!events) return;
  events->OnEventStateChanged.Add(*this, [this](EventType) { OnEventStateChanged(); });
  OnEventStateChanged();
  LookForCard();
}

// Checks every second: nothing reports an announced battle, or that the player leaves his clan before it.
void EventCardsContainer::LookForCard() {
  constexpr float kDelay = 1;
  const bool hasEvent = events->GetEventWithCard() != nullptr;
  // Acts only if one of the two exists without the other; a change of phase is the card's own
  // business.
  if (hasEvent != static_cast<bool>(card)) OnEventStateChanged();
  Engine::After(*this, kDelay, [this] { LookForCard(); });
}

void EventCardsContainer::OnEventStateChanged() {
  ClanEvent* event = events->GetEventWithCard();
  // False from the card means that it can't show this event, so it is replaced below.
  if (card && event && card->UpdateCardWithEvent(*event)) return;
  DestroyCurrentCard();
  const Engine::Template cardTemplate = events->GetCardTemplateForEvent(event);
  if (!cardTemplate) return;
  card = cardTemplate.Create(Object()).Get<EventCard>();
  card->Inject(*this, *system);
  card->OnError.Add(*this, [this](const GameCore::Block<>& repeat) { ShowError(repeat); });
  card->UpdateCardWithEvent(*event);
}

void EventCardsContainer::DestroyCurrentCard() {
  if (!card) return;
  HideError();
  // The reference is emptied before the card is destroyed, so IsCurrentCard no longer holds for
  // it.
  Engine::Destroy(std::exchange(card, {})->Object());
}

void EventCardsContainer::ShowError(const GameCore::Block<>& repeat) {
  // A blocked error is dropped, not queued. UnblockErrors therefore asks the card to raise it
  // again if it still stands.
  if (isErrorsBlocked) return;
  errorController->Show(GameCore::Features::Localization::TheTexts().Get("CLANS_ERROR_COMMON_DESCRIPTION"),
                        [this, repeat] {
                          // Hides first: if the repeat fails at once, its new error must stay
                          // visible.
                          HideError();
                          repeat();
                        });
}

void EventCardsContainer::UnblockErrors() {
  if (std::exchange(isErrorsBlocked, false) && card) card->ExternalCheck();
}

}  // namespace Quenvale::Clans
