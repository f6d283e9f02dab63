#include "clans/ui/profile/SubmitControl.h"

#include <utility>

#include "motion/Motion.h"
#include "scene/ComponentType.h"
#include "scene/SceneObject.h"

namespace Quenvale::Clans {
namespace {

const Engine::ComponentType<SubmitControl> submitControlType;

constexpr float kSubmitSlideTime = 0.2f;

}  // namespace

void SubmitControl::Show() {
  if (std::exchange(showed, true)) return;
  Object().SetActive(true);
  submitButton->SetInteractable(true);
  Engine::StopMotions(*this);
  Engine::Animate(*this).InRealTime().MoveAnchored(Object(), {0, 0}, kSubmitSlideTime);
}

void SubmitControl::Hide(bool force) {
  if (!std::exchange(showed, false) && !force) return;
  submitButton->SetInteractable(false);
  Engine::StopMotions(*this);
  if (force) {
    Object().Rect().SetAnchoredPosition(PlaceBelow());
    return Object().SetActive(false);
  }
  Engine::Animate(*this)
      .InRealTime()
      .MoveAnchored(Object(), PlaceBelow(), kSubmitSlideTime)
      .With(Engine::Ease::InQuad)
      .WhenDone([this] { Object().SetActive(false); });
}

Engine::Vector2 SubmitControl::PlaceBelow() const {
  return {0, -Object().Rect().Size().y};
}

}  // namespace Quenvale::Clans
