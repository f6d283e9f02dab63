#include "shelf/roulette/spin/RouletteTutorialController.h"

#include "motion/Motion.h"
#include "scene/ComponentType.h"
#include "shelf/roulette/RouletteFeature.h"

namespace Quenvale::GameCore::Features::Roulette {
namespace {

const Engine::ComponentType<RouletteTutorialController> rouletteTutorialControllerType;

constexpr float kFadeTime = 0.2f;

}  // namespace

void RouletteTutorialController::OnCreated() {
  pointerImage->SetPicture(TheRoulette().ViewConfig().TutorialPointer);
  pointerImage->Image().SetAlpha(0);
}

void RouletteTutorialController::StartAnimation() {
  if (std::exchange(loop, true)) return;
  Engine::StopMotions(*this);
  Engine::Animate(*this).InRealTime().Pause(startDelay).Fade(pointerImage->Image(), 1, kFadeTime);
  Engine::SceneObject& hand = pointerImage->Object();
  Engine::Animate(*this)
      .InRealTime()
      .Pause(delay)
      .Scale(hand, scale, speed)
      .Scale(hand, 1, speed)
      .Repeat(Engine::Motion::kEndless);
}

void RouletteTutorialController::StopAnimation() {
  if (!std::exchange(loop, false)) return;
  Engine::StopMotions(*this);
  Engine::Animate(*this).InRealTime().Fade(pointerImage->Image(), 0, kFadeTime);
}

}  // namespace Quenvale::GameCore::Features::Roulette
