#include "clans/ui/landing/LandingBaseController.h"

#include <utility>

#include "scene/SceneObject.h"
#include "ui/fragments/GroupFading.h"

namespace Quenvale::Clans {
namespace {

namespace GroupFading = GameCore::Features::Screens::GroupFading;

constexpr float kLandingFadeTime = 0.3f;

}  // namespace

void LandingBaseController::RunShowTransition() {
  if (IsDestroyed() || std::exchange(showed, true)) return;
  GroupFading::FadeIn(Object().Get<Engine::CanvasGroup>(), {}, kLandingFadeTime);
}

void LandingBaseController::RunHideTransition() {
  if (IsDestroyed() || !std::exchange(showed, false)) return;
  GroupFading::FadeOut(Object().Get<Engine::CanvasGroup>(), kLandingFadeTime);
}

}  // namespace Quenvale::Clans
