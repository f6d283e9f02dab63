#pragma once

#include "core/results/Callbacks.h"
#include "motion/Motion.h"
#include "scene/Component.h"
#include "widgets/Button.h"
#include "widgets/ScrollView.h"

namespace Quenvale::GameCore::Features::Screens::Fragments {

// Moves a page: in from the right, out again, along with a finger, and back to its top. It is part of
// core/PlainPage, on which the pages' templates are built.
class FragmentFrame final : public Engine::Component {
 public:
  // The part that slides.
  Engine::SceneObject& Container() const { return *container; }
  // What loaders and errors cover: the whole container, unless the template says otherwise.
  Engine::SceneObject& Covered() const { return covered ? *covered : *container; }
  // These two may be null.
  const Engine::Ref<Engine::ScrollView>& Scroll() const { return scroll; }
  const Engine::Ref<Engine::Button>& ScrollToTopButton() const { return scrollToTopButton; }

  void SlideIn(Block<> onSettled = {});
  void SlideOut(Block<> onGone);

  // `way` is the distance to the right since the press.
  void Drag(float way);
  bool IsDraggedOut(float way) const;  // far enough to be closed
  void SlideBack() { SlideTo(0); }     // after a shorter drag

  bool IsScrolledDown() const;
  void ScrollToTop();

  void Describe(Engine::Fields& field) override {
    ENGINE_FIELDS(field, container, covered, scroll, scrollToTopButton, openCloseDuration);
  }

 private:
  float Width() const;
  Engine::Motion SlideTo(float x);
  void SetCatchesInput(bool catchesInput);

  Engine::Ref<Engine::SceneObject> container;
  Engine::OptionalRef<Engine::SceneObject> covered;
  Engine::OptionalRef<Engine::ScrollView> scroll;
  Engine::OptionalRef<Engine::Button> scrollToTopButton;
  float openCloseDuration = 0.2f;
};

}  // namespace Quenvale::GameCore::Features::Screens::Fragments
