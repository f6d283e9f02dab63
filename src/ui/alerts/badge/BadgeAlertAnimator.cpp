#include "ui/alerts/badge/BadgeAlertAnimator.h"

#include <algorithm>

#include "application/Application.h"
#include "scene/ComponentType.h"
#include "scene/SceneObject.h"
#include "sound/Sound.h"

namespace Quenvale::GameCore::Features::Alerts {
namespace {

using Engine::Ease;

constexpr Engine::Vector2 kGlintStart{-50, -50};
constexpr Engine::Vector2 kGlintEnd{50, 50};
constexpr float kRayTurnTime = 24;  // seconds for a full turn

const Engine::ComponentType<BadgeAlertAnimator> badgeAlertAnimatorType;

}  // namespace

void BadgeAlertAnimator::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, iconRect, iconRootRect, reflectionImage, iconLightImage, raysRect, bgGroup,
                contentGroup, startSparksParticles, pulseParticles, orbitSparksParticles, newBadgeSound);
}

void BadgeAlertAnimator::StartAnimation(bool isNew) {
  if (isNew) Engine::The<Engine::Sound>().Play(newBadgeSound);
  AnimateIcon();
  AnimateLights();
  AnimateReflection();
  PlayParticles();
  contentGroup->SetAlpha(0);
  Begin(1.15f).Fade(*contentGroup, 1, 0.15f);
}

bool BadgeAlertAnimator::IsAnimationsActive() const {
  return std::ranges::any_of(startMotions, &Engine::Motion::IsRunning);
}

Engine::Motion BadgeAlertAnimator::Begin(float delay) {
  startMotions.push_back(Engine::Animate(*this).InRealTime().Pause(delay));
  return startMotions.back();
}

// The icon grows and shrinks twice, while it flips over and spins a little too far.
void BadgeAlertAnimator::AnimateIcon() {
  auto& icon = *iconRect;
  auto& root = *iconRootRect;
  Begin(0.3f)
      .Scale(icon, {-1, 1, 1}, 0.25f)
      .With(Ease::InOutQuad)
      .Scale(icon, {1, 1, 1}, 0.25f)
      .With(Ease::InOutQuad);
  Begin(0.1f)
      .Turn(icon, {0, 0, 380}, 0.8f)
      .With(Ease::InOutQuad)
      .Turn(icon, {0, 0, -20}, 0.4f)
      .With(Ease::InOutQuad);
  root.GetTransform().SetLocalScale({0, 0, 1});
  Engine::Motion growth = Begin(0.1f);
  for (const auto& [scale, seconds] : {std::pair{1.7f, 0.25f}, {1.0f, 0.25f}, {1.5f, 0.25f}, {1.0f, 0.45f}}) {
    growth.Scale(root, scale, seconds).With(Ease::InOutQuad);
  }
}

void BadgeAlertAnimator::AnimateLights() {
  bgGroup->SetAlpha(0);
  Begin(0).Fade(*bgGroup, 1, 0.5f).With(Ease::InOutQuad);
  iconLightImage->SetAlpha(0);
  Begin(0.4f)
      .Fade(*iconLightImage, 1, 0.2f)
      .With(Ease::InOutQuad)
      .Fade(*iconLightImage, 0, 0.6f)
      .With(Ease::InOutQuad);
  raysRect->GetTransform().SetLocalScale({0, 0, 1});
  Begin(0.6f).Scale(*raysRect, 1, 0.1f).With(Ease::InOutQuad);
  Engine::Animate(*this)
      .InRealTime()
      .Turn(*raysRect, {0, 0, 360}, kRayTurnTime)
      .With(Ease::Linear)
      .Repeat(Engine::Motion::kEndless);
}

void BadgeAlertAnimator::AnimateReflection() {
  reflectionImage->Object().Rect().SetAnchoredPosition(kGlintStart);
  reflectionImage->SetAlpha(0);
  Begin(0.7f).MoveAnchored(reflectionImage->Object(), kGlintEnd, 0.6f).With(Ease::InOutQuad);
  Begin(0.7f)
      .Fade(*reflectionImage, 1, 0.3f)
      .With(Ease::InOutQuad)
      .Fade(*reflectionImage, 0, 0.3f)
      .With(Ease::InOutQuad)
      .WhenDone([this] { RepeatReflection(); });
}

void BadgeAlertAnimator::RepeatReflection() {
  constexpr float kPause = 1.75f;
  reflectionImage->Object().Rect().SetAnchoredPosition(kGlintStart);
  Engine::Animate(*this)
      .InRealTime()
      .Pause(kPause)
      .MoveAnchored(reflectionImage->Object(), kGlintEnd, 1.5f)
      .With(Ease::InOutQuad)
      .Repeat(Engine::Motion::kEndless);
  Engine::Animate(*this)
      .InRealTime()
      .Pause(kPause)
      .Fade(*reflectionImage, 0.5f, 0.75f)
      .With(Ease::InOutQuad)
      .Fade(*reflectionImage, 0, 0.75f)
      .With(Ease::InOutQuad)
      .Repeat(Engine::Motion::kEndless);
}

void BadgeAlertAnimator::PlayParticles() {
  Begin(0.65f)
      .Call([this] {
        startSparksParticles->Play();
        pulseParticles->Play();
      })
      .Pause(0.2f)
      .Call([this] { orbitSparksParticles->Play(); });
}

}  // namespace Quenvale::GameCore::Features::Alerts
