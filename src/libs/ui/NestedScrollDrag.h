#pragma once

#include <functional>
#include <vector>

#include "libs/ui/INestedDragHelper.h"
#include "scene/Component.h"
#include "widgets/ScrollView.h"

namespace Quenvale::GameCore {

// Lets an object in a scroll view be dragged. Drags that the object can't use move the scroll view.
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
  // Passes the event to the object or the scroll view.
  void Tell(const Engine::PointerEvent& event, ScrollCall scroll, HelperCall help);

  // The directions in which the object itself can be dragged.
  bool vertical = false;
  bool horizontal = false;

  Engine::Ref<INestedDragHelper> dragHelper;
  Engine::Ref<Engine::ScrollView> parentScrollRect;
  std::vector<Engine::Ref<INestedDragHelper>> parentScrollRectHelpers;
  bool canInteract = false;
  bool routeToParent = false;
};

}  // namespace Quenvale::GameCore
