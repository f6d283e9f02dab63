#pragma once

#include <functional>
#include <vector>

#include "libs/ui/INestedDragHelper.h"
#include "scene/Component.h"
#include "widgets/ScrollView.h"

namespace Quenvale::GameCore {

// Something that can be dragged inside of a scroll view: a drag that it has no use for moves the scroll view.
class NestedScrollDrag final : public Engine::Component,
                               public Engine::PotentialDragHandler,
                               public Engine::BeginDragHandler,
                               public Engine::DragHandler,
                               public Engine::EndDragHandler {
 public:
  void OnPotentialDrag(const Engine::PointerEvent& event) override;
  void OnBeginDrag(const Engine::PointerEvent& event) override;
  void OnDrag(const Engine::PointerEvent& event) override;
  void OnEndDrag(const Engine::PointerEvent& event) override;

  void Describe(Engine::Fields& field) override;

 protected:
  void OnStart() override;

 private:
  using HelperCall = void (INestedDragHelper::*)(const Engine::PointerEvent&);
  using ScrollCall = void (Engine::ScrollView::*)(const Engine::PointerEvent&);

  bool IsForParent(const Engine::PointerEvent& event) const;
  void TellParent(const Engine::PointerEvent& event, ScrollCall scroll, HelperCall help);
  // Tells the one that has the drag.
  void Tell(const Engine::PointerEvent& event, ScrollCall scroll, HelperCall help);

  // In which directions it can be dragged itself.
  bool vertical = false;
  bool horizontal = false;

  Engine::Ref<INestedDragHelper> dragHelper;
  Engine::Ref<Engine::ScrollView> parentScrollRect;
  std::vector<Engine::Ref<INestedDragHelper>> parentScrollRectHelpers;
  bool canInteract = false;
  bool routeToParent = false;
};

}  // namespace Quenvale::GameCore
