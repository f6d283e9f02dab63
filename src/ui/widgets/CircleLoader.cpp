#include "ui/widgets/CircleLoader.h"

#include "motion/Motion.h"
#include "scene/ComponentType.h"
#include "scene/SceneObject.h"

namespace Quenvale::GameCore::Views {
namespace {

const Engine::ComponentType<CircleLoader> circleLoaderType;

constexpr float kTurnTime = 0.3f;  // of every turn and fade

// Clockwise.
Engine::Vector3 TurnBy(float degrees) {
  return {0, 0, -degrees};
}

}  // namespace

Engine::Image& CircleLoader::Image() {
  if (!image) image = Object().Get<Engine::Image>();
  return *image;
}

void CircleLoader::Show() {
  isWanted = true;
  if (state == LoaderState::Hided) StartShow();
}

void CircleLoader::Hide() {
  isWanted = false;
  if (state == LoaderState::Showed) StartHide();
}

void CircleLoader::StartShow() {
  isWanted = true;
  state = LoaderState::Showing;
  Engine::StopMotions(*this);
  Engine::Animate(*this)
      .InRealTime()
      .Fade(Image(), 1, kTurnTime)
      .Together()
      .Turn(Object(), TurnBy(90), kTurnTime)
      .With(Engine::Ease::InQuad)
      .WhenDone([this] { Spin(); });
}

void CircleLoader::Spin() {
  Engine::Animate(*this)
      .InRealTime()
      .Turn(Object(), TurnBy(360), kTurnTime)
      .With(Engine::Ease::Linear)
      .WhenDone([this] { EndTurn(); });
}

void CircleLoader::EndTurn() {
  if (state == LoaderState::Showing) {
    state = LoaderState::Showed;
    OnShow.Raise();
  }
  if (state != LoaderState::Showed) return;  // a listener of OnShow has hidden it
  isWanted ? Spin() : StartHide();
}

void CircleLoader::StartHide() {
  isWanted = false;
  state = LoaderState::Hiding;
  Engine::StopMotions(*this);
  Engine::Animate(*this)
      .InRealTime()
      .Turn(Object(), TurnBy(270), kTurnTime)
      .Fade(Image(), 0, kTurnTime)
      .WhenDone([this] { EndHide(); });
}

void CircleLoader::EndHide() {
  state = LoaderState::Hided;
  if (isWanted) StartShow();
  OnHide.Raise();
}

}  // namespace Quenvale::GameCore::Views
