#include "clans/ui/cards/BaseCard.h"

#include "scene/ComponentType.h"

namespace Quenvale::Clans {
namespace {

const Engine::ComponentType<CardActivityMark> cardActivityMarkType;

}  // namespace

void CardActivityMark::SetEventsCount(int count) {
  if (std::exchange(eventsCount, count) == count || !started) return;
  UpdateView();
  onActivityChange.Raise();
}

void CardActivityMark::OnStart() {
  started = true;
  UpdateView();
}

void CardActivityMark::UpdateView() {
  constexpr int kMostCounted = 9;
  mark->SetActive(MarkActive());
  if (counter) counter->SetText(eventsCount > kMostCounted ? "!" : std::to_string(eventsCount));
}

}  // namespace Quenvale::Clans
