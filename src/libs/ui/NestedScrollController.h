/*
 * Forwards each stage of a drag unchanged to one scroll view, which is set through Describe. It
 * wants a drag if the view scrolls in at least one direction; comparing the drag's own direction
 * is left to NestedScrollDrag.
 */
#pragma once

#include "libs/ui/INestedDragHelper.h"
#include "scene/Component.h"
#include "widgets/ScrollView.h"

namespace Quenvale::GameCore {

// Moves a scroll view by the drags that a NestedScrollDrag passes on.
class NestedScrollController : public Engine::Component, public INestedDragHelper {
 public:
  // Expects scrollRect to be set, as do the drag methods below.
  bool CanInteract() override { return scrollRect->IsHorizontal() || scrollRect->IsVertical(); }
  void OnInitializePotentialDrag(const Engine::PointerEvent& event) override {
    scrollRect->OnPotentialDrag(event);
  }
  void OnBeginDrag(const Engine::PointerEvent& event) override { scrollRect->OnBeginDrag(event); }
  void OnDrag(const Engine::PointerEvent& event) override { scrollRect->OnDrag(event); }
  void OnEndDrag(const Engine::PointerEvent& event) override { scrollRect->OnEndDrag(event); }

  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, scrollRect); }

 private:
  Engine::Ref<Engine::ScrollView> scrollRect;
};

}  // namespace Quenvale::GameCore
