#include "clans/ui/resources/ResourceTakeInfiniteAdapter.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "core/clock/TimeModule.h"
#include "core/results/DelegateUtils.h"
#include "motion/Motion.h"

namespace Quenvale::Clans {
namespace {

using GameCore::Features::Chronometer::TimeModule;

constexpr float kFadeOut = 0.2f;

float PlaceOf(const Engine::Component& row) {
  return row.Object().Rect().AnchoredPosition().y;
}

}  // namespace

ResourceTakeInfiniteAdapter::ResourceTakeInfiniteAdapter(Warehouse& warehouse)
    : warehouse(warehouse), donations(warehouse.State().IncomingDonations()) {
  const auto grabTime = [](const SharedDonation& donation) { return donation->grabTime; };
  std::ranges::stable_sort(donations, {}, grabTime);
  const std::int64_t old = TimeModule::ActualTime() - warehouse.State().Config.incomeDonationOldTime;
  const auto firstNew = std::ranges::lower_bound(donations, old, {}, grabTime);
  if (firstNew != donations.begin() && firstNew != donations.end()) {
    newMessageIndex = static_cast<int>(firstNew - donations.begin());
  }
}

bool ResourceTakeInfiniteAdapter::IsValidIndex(int index) const {
  const int lines = newMessageIndex >= 0 ? 1 : 0;
  return index >= 0 && index < static_cast<int>(donations.size()) + lines;
}

int ResourceTakeInfiniteAdapter::GetTypeByIndex(int index) const {
  return index == newMessageIndex ? typeNewMessage : typeResource;
}

const SharedDonation& ResourceTakeInfiniteAdapter::DonationAt(int index) const {
  const bool isBelowLine = newMessageIndex >= 0 && index > newMessageIndex;
  return donations[static_cast<std::size_t>(isBelowLine ? index - 1 : index)];
}

void ResourceTakeInfiniteAdapter::BindItem(Engine::SceneObject& item, int index, int type) {
  if (type == typeNewMessage) {
    newMessage = item;
    item.Get<Engine::CanvasGroup>().SetAlpha(onTaking ? 0 : 1);
    return;
  }
  auto& row = item.Get<ResourceTakeItem>();
  row.SetData(DonationAt(index), TimeModule::ActualTime());
  items.emplace_back(row);
  // The row gets its place after this call, and Collect needs it.
  if (onTaking) Engine::Animate(row).Pause(0).Call([this, &row] { Collect(row); });
}

void ResourceTakeInfiniteAdapter::UnbindItem(Engine::SceneObject& item, int, int) {
  std::erase_if(items, [&](const auto& row) { return !row || &row->Object() == &item; });
}

void ResourceTakeInfiniteAdapter::Tick() {
  for (const auto& row : items) {
    if (row) row->UpdateTimer(TimeModule::ActualTime());
  }
}

void ResourceTakeInfiniteAdapter::TakeResources(GameCore::Block<> whenComplete) {
  constexpr float kScrollSpeed = 320;
  constexpr float kScrollMaxMoveTime = 0.6f;
  if (items.empty()) return GameCore::DelegateUtils::SafeInvoke(whenComplete);
  onComplete = std::move(whenComplete);
  warehouse.SendAllIncomingDonationsToGame();

  Engine::ScrollView& scroll = Controller()->Scroll();
  scroll.StopMovement();
  auto& content = scroll.Content();
  const float way = std::abs(content.AnchoredPosition().y);
  Engine::Animate(scroll)
      .MoveAnchored(content.Object(), {content.AnchoredPosition().x, 0},
                    std::min(way / kScrollSpeed, kScrollMaxMoveTime))
      .Call([this] { CollectAll(); });
}

void ResourceTakeInfiniteAdapter::CollectAll() {
  onTaking = true;
  if (newMessage) Engine::Animate(*newMessage).Fade(newMessage->Get<Engine::CanvasGroup>(), 0, kFadeOut);
  std::ranges::sort(items, std::greater(), [](const auto& row) { return PlaceOf(*row); });
  if (items.empty()) return Complete();
  currentTakePosition = PlaceOf(*items.front());
  for (const auto& row : std::vector(items)) Collect(*row);
}

void ResourceTakeInfiniteAdapter::Collect(ResourceTakeItem& row) {
  constexpr float kMoveItemYSpeed = 240;
  Engine::SceneObject& object = row.Object();
  const float place = currentTakePosition;
  const float seconds = std::max(place - PlaceOf(row), 0.0f) / kMoveItemYSpeed;
  Engine::Motion motion = Engine::Animate(row).MoveAnchored(object, {0, place}, seconds);
  motion.With(Engine::Ease::Linear);
  if (warehouse.HasIncomingDonation(row.Donation())) {
    ++lockedItemsCount;
    currentTakePosition -= object.Rect().Size().y;
    motion.Call([this, &row] { row.Lock([this] { ItemLocked(); }); });
  } else {
    motion.MoveAnchored(object, {-object.Rect().Size().x, place}, kFadeOut)
        .With(Engine::Ease::InQuad)
        .Call([this, &row] { ItemTaken(row); });
  }
}

void ResourceTakeInfiniteAdapter::ItemTaken(ResourceTakeItem& row) {
  if (IsFullOfRefused()) return;
  Controller()->ForceReturnItem(row.Object());
  if (!Controller()->ForceAddNext() && items.empty()) Complete();
}

void ResourceTakeInfiniteAdapter::ItemLocked() {
  if (--lockedItemsCount == 0 && IsFullOfRefused()) Complete();
}

bool ResourceTakeInfiniteAdapter::IsFullOfRefused() const {
  return Controller()->Scroll().Content().Size().y < -currentTakePosition;
}

void ResourceTakeInfiniteAdapter::Complete() {
  GameCore::DelegateUtils::SafeInvoke(std::exchange(onComplete, {}));
}

}  // namespace Quenvale::Clans
