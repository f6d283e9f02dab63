#include "ui/alerts/Dialog.h"

#include "motion/Motion.h"
#include "scene/ComponentType.h"
#include "scene/SceneObject.h"

namespace Quenvale::GameCore::Features::Alerts {
namespace {

const Engine::ComponentType<Dialog> dialogType;

}  // namespace

void Dialog::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, bgCanvas, content, closeButton, slideTime, nextComesAtOnce);
}

void Dialog::OnCreated() {
  bgCanvas->SetAlpha(0);
  content->SetAlpha(0);
}

void Dialog::Show() {
  Engine::Animate(*this).InRealTime().Fade(*bgCanvas, 1, kAlertFadeTime);
  if (slideTime == 0) return void(Engine::Animate(*this).InRealTime().Fade(*content, 1, kAlertFadeTime));
  content->SetAlpha(1);
  content->Object().Rect().SetAnchoredPosition(PlaceBelow());
  Engine::Animate(*this).InRealTime().MoveAnchored(content->Object(), {0, 0}, slideTime);
}

void Dialog::Hide(std::function<void()> whenGone) {
  Engine::Animate(*this).InRealTime().Fade(*bgCanvas, 0, kAlertFadeTime);
  auto leaving = Engine::Animate(*this).InRealTime();
  if (slideTime == 0) {
    leaving.Fade(*content, 0, kAlertFadeTime);
  } else {
    leaving.MoveAnchored(content->Object(), PlaceBelow(), slideTime).With(Engine::Ease::InQuad);
  }
  leaving.WhenDone(std::move(whenGone));
}

Engine::Vector2 Dialog::PlaceBelow() const {
  return {0, -content->Object().Rect().Size().y};
}

}  // namespace Quenvale::GameCore::Features::Alerts
