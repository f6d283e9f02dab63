/*
 * Animates the icon and colours of one sector. The icon and the colours each have their own
 * motion, and a new call stops the old motion before it replaces it, so calls may come at any
 * time.
 */
#include "retention/wheel/screen/LuckyWheelSectorAnimator.h"

#include "scene/ComponentType.h"

namespace Quenvale::GameCore::Features::LuckyWheel {
namespace {

using enum Engine::Ease;

const Engine::ComponentType<LuckyWheelSectorAnimator> luckyWheelSectorAnimatorType;

constexpr float kTintTime = 0.2f;
constexpr float kGrowTime = 0.15f;
constexpr float kShrinkTime = 0.65f;

}  // namespace

// Growing and shrinking take 0.8 seconds together.
void LuckyWheelSectorAnimator::StartIdleSequence(float scaleSize, Engine::Color targetColor) {
  TintTo(targetColor, kTintTime);
  icon.Stop();
  icon = Engine::Animate(*this).InRealTime();
  icon.Scale(*iconRect, scaleSize, kGrowTime).With(InOutQuad);
  icon.Scale(*iconRect, 1, kShrinkTime).With(InOutQuad);
}

float LuckyWheelSectorAnimator::StartPreparedIdleSequence(float scaleSize) {
  icon.Stop();
  icon = Engine::Animate(*this).InRealTime();
  icon.Scale(*iconRect, scaleSize, preparedTime).With(InOutQuad);
  icon.Scale(*iconRect, 1, preparedTime).With(InOutQuad);
  // Only half of the motion, so the caller can overlap the next sector with this one.
  return preparedTime;
}

void LuckyWheelSectorAnimator::StopAnimation() {
  // Goes back to the sector's own colour, in case a tint was stopped halfway.
  TintTo(currentSectorColor, resetTime);
  icon.Stop();
  icon = Engine::Animate(*this).InRealTime();
  icon.Scale(*iconRect, 1, resetTime).With(InOutQuad);
}

void LuckyWheelSectorAnimator::TintTo(Engine::Color color, float seconds) {
  colors.Stop();
  colors = Engine::Animate(*this).InRealTime();
  // Together makes the images change at the same time, not one after another.
  colors.Tint(*sectorImage, color, seconds).Together().Tint(*sectorAnimationFillImage, color, seconds);
  // A filled sector keeps the colour of its fill image.
  if (!filled) colors.Together().Tint(*sectorFillImage, color, seconds);
}

}  // namespace Quenvale::GameCore::Features::LuckyWheel
