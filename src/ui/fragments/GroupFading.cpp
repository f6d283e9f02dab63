#include "ui/fragments/GroupFading.h"

#include "motion/Motion.h"
#include "scene/SceneObject.h"

namespace Quenvale::GameCore::Features::Screens::GroupFading {

void FadeIn(Engine::CanvasGroup& group, Block<> onShown, float seconds) {
  Engine::StopMotions(group);
  group.Object().SetActive(true);
  Engine::Animate(group).InRealTime().Fade(group, 1, seconds).WhenDone(std::move(onShown));
}

void ShowAtOnce(Engine::CanvasGroup& group) {
  Engine::StopMotions(group);
  group.Object().SetActive(true);
  group.SetAlpha(1);
}

void FadeOut(Engine::CanvasGroup& group, float seconds) {
  Engine::StopMotions(group);
  Engine::Animate(group).InRealTime().Fade(group, 0, seconds).Call([&group] {
    group.Object().SetActive(false);
  });
}

}  // namespace Quenvale::GameCore::Features::Screens::GroupFading
