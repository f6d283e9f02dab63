#include "ui/fragments/FragmentLoaderController.h"

#include "motion/Motion.h"
#include "scene/ComponentType.h"
#include "scene/SceneObject.h"
#include "ui/fragments/GroupFading.h"

namespace Quenvale::GameCore::Features::Screens::Fragments {
namespace {

const Engine::ComponentType<FragmentLoaderController> fragmentLoaderControllerType;

constexpr float kSpinTime = 1;

}  // namespace

void FragmentLoaderController::OnEnabled() {
  Engine::Animate(*this)
      .InRealTime()
      .Turn(*spinner, {0, 0, -360}, kSpinTime)
      .With(Engine::Ease::Linear)
      .Repeat(Engine::Motion::kEndless);
}

void FragmentLoaderController::OnDisabled() {
  Engine::StopMotions(*this);
}

void FragmentLoaderController::ShowRequest(const void* requester, const LoaderLook& look) {
  if (std::ranges::count(requesters, requester) > 0) return;
  requesters.push_back(requester);
  titleText->SetText(look.title);
  if (look.textColor) titleText->SetColor(*look.textColor);
  if (look.background) background->SetColor(*look.background);
  Object().SetAsLastSibling();
  if (requesters.size() > 1) return;
  if (look.force) {
    GroupFading::ShowAtOnce(*canvasGroup);
  } else {
    GroupFading::FadeIn(*canvasGroup, look.onShown);
  }
}

void FragmentLoaderController::HideRequest(const void* requester) {
  if (std::erase(requesters, requester) > 0 && requesters.empty()) GroupFading::FadeOut(*canvasGroup);
}

}  // namespace Quenvale::GameCore::Features::Screens::Fragments
