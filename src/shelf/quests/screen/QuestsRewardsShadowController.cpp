/*
 * Fades a shadow in when a strip of rewards is scrolled away from its start, and out when it is
 * back there.
 */
#include "shelf/quests/screen/QuestsRewardsShadowController.h"

#include <utility>

#include "scene/ComponentType.h"

namespace Quenvale::GameCore::Features::Quests {
namespace {

const Engine::ComponentType<QuestsRewardsShadowController> questsRewardsShadowControllerType;

constexpr float kFadeTime = 0.2f;
constexpr float kAtStart = -0.1f;  // the content's x; further left, the strip counts as scrolled

}  // namespace

void QuestsRewardsShadowController::OnCreated() {
  rewardsScroll->ValueChanged.Add(*this, [this](Engine::Vector2) { OnScrollUpdated(); });
  ResetView();
}

void QuestsRewardsShadowController::ResetView() {
  shadowFadeTween.Stop();
  // Kept equal to the alpha set below; otherwise the next OnScrollUpdated could take the shadow
  // for shown and skip its fade.
  shownFade = 0;
  scrollShadow->SetAlpha(0);
  rewardsScroll->StopMovement();
  rewardsScroll->SetNormalizedPosition({0, 0});
}

void QuestsRewardsShadowController::OnScrollUpdated() {
  const float fade = rewardsScroll->Content().AnchoredPosition().x < kAtStart ? 1 : 0;
  // Scrolling reports many positions, but only crossing kAtStart starts a fade: from x = -5 to -9
  // nothing happens, from -5 to 0 the shadow goes.
  if (std::exchange(shownFade, fade) == fade) return;
  shadowFadeTween.Stop();
  shadowFadeTween = Engine::Animate(*this).Fade(*scrollShadow, fade, kFadeTime);
}

}  // namespace Quenvale::GameCore::Features::Quests
