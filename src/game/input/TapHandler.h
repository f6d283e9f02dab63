#pragma once

#include "events/Event.h"
#include "widgets/Selectable.h"

namespace Quenvale::Emberfield {

// Tells what a finger does on its object, as long as the object can be used. With a TapCollider, only a part
// of the rectangle can be pressed.
class TapHandler final : public Engine::Selectable, public Engine::PointerClickHandler {
 public:
  Engine::Event<const Engine::PointerEvent&> Clicked;
  Engine::Event<const Engine::PointerEvent&> TapApplied;
  Engine::Event<const Engine::PointerEvent&> TapReleased;
  Engine::Event<const Engine::PointerEvent&> TapEntered;
  Engine::Event<const Engine::PointerEvent&> TapExited;

  // Raises Clicked, even if the object can't be used.
  void OnClickCallback();

  void OnPointerDown(const Engine::PointerEvent& event) override;
  void OnPointerUp(const Engine::PointerEvent& event) override;
  void OnPointerClick(const Engine::PointerEvent& event) override;
  void OnPointerEnter(const Engine::PointerEvent& event) override;
  void OnPointerExit(const Engine::PointerEvent& event) override;

  void Describe(Engine::Fields& field) override;

 private:
  void Tell(const Engine::Event<const Engine::PointerEvent&>& event, const Engine::PointerEvent& pointer);

  bool clickOnTapRelease = false;
};

}  // namespace Quenvale::Emberfield
