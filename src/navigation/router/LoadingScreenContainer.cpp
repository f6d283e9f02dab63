#include "navigation/router/LoadingScreenContainer.h"

#include "motion/Motion.h"
#include "scene/ComponentType.h"

namespace Emberfield::Services::Router {
namespace {

const Engine::ComponentType<LoadingScreenContainer> loadingScreenContainerType;

}  // namespace

// In real time: a game that stands still must not keep its loading screen.
Engine::Task<> LoadingScreenContainer::Fade(float finalAlpha, float duration) {
  if (canvasGroup->Alpha() == finalAlpha) co_return;
  co_await Engine::Animate(*this)
      .InRealTime()
      .Fade(*canvasGroup, finalAlpha, duration)
      .With(Engine::Ease::InQuint);
}

void LoadingScreenContainer::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, key, fadeDuration, canvasGroup);
}

}  // namespace Emberfield::Services::Router
