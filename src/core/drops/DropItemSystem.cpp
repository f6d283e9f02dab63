/*
 * Turns a drop into flying icons and counts those in the air. DropItem finds a builder that makes
 * views and a receiver for them, Launch places the views and starts three motions on each, and
 * Deliver runs when a view's movement is done, to hand the view back and tell the receiver. Both
 * lists keep the latest registration in front, so a search from the start prefers it. amountItems
 * goes up in Launch and down in Deliver, and DropItem subtracts it from the limit.
 */
#include "core/drops/DropItemSystem.h"

#include <cmath>
#include <numbers>

#include "canvas/ScreenPoints.h"
#include "core/drops/DropItemReceiver.h"
#include "core/drops/DropItemView.h"
#include "core/drops/DropItemViewBuilder.h"
#include "scene/ComponentType.h"

namespace Quenvale::GameCore::DropItems {
namespace {

const Engine::ComponentType<DropItemSystem> dropItemSystemType;

template <class T>
void Unregister(std::vector<Engine::Ref<T>>& list, const T* participant) {
  // Entries whose object is gone leave the list here too, whoever is being unregistered.
  std::erase_if(list, [&](const auto& listed) { return !listed || listed == participant; });
}

template <class T>
void RegisterFirst(std::vector<Engine::Ref<T>>& list, Engine::Ref<T> participant) {
  if (!participant) return;
  // Taking out an older entry first prevents duplicates, and moves a participant that registers
  // again to the front.
  Unregister(list, participant.Find());
  list.insert(list.begin(), std::move(participant));
}

Engine::Vector2 RandomPointInCircle(float radius) {
  auto& random = Engine::The<Engine::Random>();
  const float angle = random.Decimal(0, 2 * std::numbers::pi_v<float>);
  // Area grows with the square of the distance, so the root spreads points evenly instead of
  // crowding them in the middle: with radius 50, a draw of 0.25 gives 25, and that inner circle
  // holds a quarter of the area.
  const float distance = radius * std::sqrt(random.Decimal());
  return {distance * std::cos(angle), distance * std::sin(angle)};
}

}  // namespace

void DropItemSystemConfiguration::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, separationRadius, minPauseMoveSpeed, maxPauseMoveSpeed, maxItems, pauseBetweenItems,
                appearTime, disappearTime);
}

void DropItemSystem::RegisterReceiver(Engine::Ref<DropItemReceiver> receiver) {
  RegisterFirst(receivers, std::move(receiver));
}
void DropItemSystem::UnregisterReceiver(const DropItemReceiver& receiver) {
  Unregister(receivers, &receiver);
}
void DropItemSystem::RegisterViewBuilder(Engine::Ref<DropItemViewBuilder> builder) {
  RegisterFirst(viewBuilders, std::move(builder));
}
void DropItemSystem::UnregisterViewBuilder(const DropItemViewBuilder& builder) {
  Unregister(viewBuilders, &builder);
}

Engine::Ref<DropItemReceiver> DropItemSystem::FindReceiver(const DropItemData& dropItem) const {
  for (const auto& receiver : receivers) {
    if (receiver && receiver->DropTag() == dropItem.DropTag() && receiver->TypeEquals(dropItem)) {
      return receiver;
    }
  }
  return {};
}

void DropItemSystem::DropItem(const DropItemData& dropItem, Engine::Ref<DropItemReceiver> receiver,
                              Engine::Ref<Engine::SceneObject> parent, std::int32_t maxItemsAmount,
                              std::int32_t overrideItemsCount) {
  const std::int32_t most = maxItemsAmount == kAsConfigured ? config.maxItems : maxItemsAmount;
  for (const auto& builder : viewBuilders) {
    if (!builder || builder->DropTag() != dropItem.DropTag()) continue;
    // With 12 icons in the air and a limit of 15, the builder may make 3. At 0 or below it makes
    // none, unless overrideItemsCount is set, and the next builder with the tag is tried.
    const Views views = builder->TakeItemsArray(dropItem, most - amountItems, parent, overrideItemsCount);
    if (views.empty()) continue;
    if (!receiver) receiver = FindReceiver(dropItem);
    return Launch(views, dropItem, builder, receiver, parent ? *parent : builder->Parent());
  }
}

void DropItemSystem::Launch(const Views& views, const DropItemData& dropItem,
                            const Engine::Ref<DropItemViewBuilder>& builder,
                            const Engine::Ref<DropItemReceiver>& receiver,
                            const Engine::SceneObject& parent) {
  const Engine::Vector2 place = dropItem.GlobalPos().Flat();
  const auto& camera = dropItem.TargetCamera();
  const Engine::Vector2 start = Engine::ScreenToLocal(
      parent, camera ? camera->ToScreen(place) : Engine::WorldToScreen(Object(), place));
  const Engine::Vector2 end =
      receiver ? Engine::ScreenToLocal(parent, receiver->DropPosition()) : Engine::Vector2{};

  // Only -1 stands for the configured pause. A pause of 0 counts as set, and then all icons appear
  // at once.
  const bool hasPause = std::abs(dropItem.PauseBetweenItems() - DropItemData::kAsConfigured) > 0.001f;
  const float pause = hasPause ? dropItem.PauseBetweenItems() : config.pauseBetweenItems;
  const float radius =
      dropItem.SeparationRadius() == 0 ? config.separationRadius : dropItem.SeparationRadius();

  AnimationSettings settings;
  settings.appearTime = config.appearTime;
  settings.disappearTime = config.disappearTime;
  // Lets the last icon settle before the first one leaves. For 5 icons with a pause of 0.1, this
  // is 0.7 seconds: with an appearTime of 0.3, the last one settles at 0.4 + 0.3 = 0.7 and the
  // first leaves at 0.3 + 0.7 = 1.
  settings.waitNextPauseTime = pause * static_cast<float>(views.size()) + 0.2f;

  for (const auto& view : views) {
    if (!view->viewObject) continue;
    ++amountItems;
    Engine::RectTransform& rect = view->viewObject->Rect();
    rect.SetLocalPosition(start);
    rect.SetLocalScale({0, 0, 1});
    // Read after SetLocalPosition, so the scattered point lies around the start, in the anchored
    // coordinates that MoveAnchored takes.
    settings.startOffsetPos = rect.AnchoredPosition() + RandomPointInCircle(radius);
    const float drift = settings.waitNextPauseTime * Engine::The<Engine::Random>().Decimal(
                                                         config.minPauseMoveSpeed, config.maxPauseMoveSpeed);

    view->ScaleAnimationSequence(*this, settings, dropItem);
    view->AlphaAnimationSequence(*this, settings, dropItem);
    // The captured copies keep the view alive during its flight, when the list in DropItem is long
    // gone.
    view->MoveAnimationSequence(*this, settings, drift, end).WhenDone([this, view, builder, receiver] {
      Deliver(view, builder, receiver);
    });
    settings.appearPause += pause;
  }
}

void DropItemSystem::Deliver(const std::shared_ptr<DropItemView>& view,
                             const Engine::Ref<DropItemViewBuilder>& builder,
                             const Engine::Ref<DropItemReceiver>& receiver) {
  // Comes before the check below, so a view whose object was destroyed still frees its place under
  // the limit.
  --amountItems;
  if (!view->viewObject) return;
  if (builder) {
    view->viewObject->SetActive(false);
    builder->AddItem(view);
  } else {
    Engine::Destroy(*view->viewObject);  // the builder is gone, so nobody can reuse the view
  }
  if (receiver) receiver->ItemDelivered();
}

}  // namespace Quenvale::GameCore::DropItems
