#include "retention/wheel/screen/SpinCylinder.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "application/Application.h"
#include "application/Random.h"
#include "core/results/DelegateUtils.h"
#include "scene/ComponentType.h"
#include "sound/Sound.h"

namespace Quenvale::GameCore::Features::LuckyWheel {
namespace {

using enum Engine::Ease;

const Engine::ComponentType<SpinCylinder> spinCylinderType;

constexpr float kFromEdge = 5;          // degrees that the pointer keeps from the edges of the sector
constexpr float kShowPrizeTime = 0.9f;  // before it is announced

}  // namespace

void SpinCylinder::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, pointer, center, animator, giftDistance, rotateCount, startTime, stopTime, startSound,
                tickSound, stopSound);
}

void SpinCylinder::ArrangeGifts() {
  for (std::size_t i = 0; i < gifts.size(); ++i) {
    const float angle = 360.0f * static_cast<float>(i) / static_cast<float>(gifts.size());
    const float radians = Engine::ToRadians(angle);
    auto& place = gifts[i]->Object().Rect();
    place.SetAnchoredPosition(Engine::Vector2{std::sin(radians), std::cos(radians)} * giftDistance);
    place.SetLocalRotation({0, 0, -angle});
  }
}

void SpinCylinder::Spin(const std::optional<LuckyWheelItem>& luckyWheelItem, Block<SpinState> onSpinEnd,
                        bool invertRotation) {
  if (!luckyWheelItem || IsSpinning()) return DelegateUtils::SafeInvoke(onSpinEnd, SpinState::Error);
  currentItem = luckyWheelItem;
  spinEnded = std::move(onSpinEnd);
  clockwise = invertRotation;
  animator->StopAllAnimations();
  animator->ResetPointerAnimation();
  for (const auto& gift : gifts) gift->BeginSpin();

  const float from = std::remainder(Object().GetTransform().LocalRotation().z, 360.0f);
  const float way = WayTo(*currentItem) + static_cast<float>((clockwise ? -360 : 360) * rotateCount);
  // The speed is the same at the end of the first part and at the start of the second.
  const float middle = from + way * startTime / (startTime + stopTime);
  const auto turn = [this](float angle) { Turn(angle); };
  previousAngle = from;
  oldSectorIndex = SectorUnderPointer(from);
  Engine::The<Engine::Sound>().Play(startSound);
  spin = Engine::Animate(*this).InRealTime();
  spin.Number(from, middle, startTime, turn).With(InCubic);
  spin.Call([this] { animator->ResetTitleAnimation(); });
  spin.Number(middle, from + way, stopTime, turn).With(OutCubic);
  spin.Call([this] {
    Engine::The<Engine::Sound>().Play(stopSound);
    gifts[static_cast<std::size_t>(currentItem->IndexElement)]->StartFillAnimation();
  });
  spin.Pause(kShowPrizeTime).Call([this] { End(); });
}

// The angle until the pointer stands somewhere on the item's sector.
float SpinCylinder::WayTo(const LuckyWheelItem& item) const {
  const Engine::Vector2 middle = center->GetTransform().Position().Flat();
  const Engine::Vector2 toPointer = pointer->GetTransform().Position().Flat() - middle;
  const auto& gift = *gifts.at(static_cast<std::size_t>(item.IndexElement));
  const Engine::Vector2 toGift = gift.Object().GetTransform().Position().Flat() - middle;
  const float between = Engine::ToDegrees(std::atan2(toPointer.x * toGift.y - toPointer.y * toGift.x,
                                                     toPointer.x * toGift.x + toPointer.y * toGift.y));
  const float room = std::max(180 / static_cast<float>(gifts.size()) - kFromEdge, 0.0f);
  return Engine::The<Engine::Random>().Decimal(-room, room) - between;
}

void SpinCylinder::Turn(float angle) {
  Object().GetTransform().SetLocalRotation({0, 0, angle});
  CheckPointer(angle);
}

int SpinCylinder::SectorUnderPointer(float angle) const {
  return static_cast<int>(std::floor(angle / 360 * static_cast<float>(gifts.size()) + 0.5f));
}

void SpinCylinder::CheckPointer(float angle) {
  const int index = SectorUnderPointer(angle);
  if (index != oldSectorIndex) {
    const float way = Engine::ToRadians(std::abs(angle - previousAngle));
    animator->StartPointerCollideAnimation(clockwise, 1 / (way * 10));
    Engine::The<Engine::Sound>().Play(tickSound);
  }
  oldSectorIndex = index;
  previousAngle = angle;
}

void SpinCylinder::KillAnimation() {
  if (!IsSpinning()) return;
  spin.Stop();
  End();
}

void SpinCylinder::End() {
  const LuckyWheelItem item = *std::exchange(currentItem, std::nullopt);
  OnSpinEnd.Raise(item);
  DelegateUtils::SafeInvoke(std::exchange(spinEnded, nullptr), SpinState::Ended);
}

}  // namespace Quenvale::GameCore::Features::LuckyWheel
