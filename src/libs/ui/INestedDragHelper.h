#pragma once

#include "input/PointerEvents.h"

namespace Quenvale::GameCore {

// Takes the drags that a NestedScrollDrag has for it.
class INestedDragHelper {
 public:
  virtual ~INestedDragHelper() = default;

  // Whether it wants the drag that may begin.
  virtual bool CanInteract() = 0;
  virtual void OnInitializePotentialDrag(const Engine::PointerEvent& event) = 0;
  virtual void OnBeginDrag(const Engine::PointerEvent& event) = 0;
  virtual void OnDrag(const Engine::PointerEvent& event) = 0;
  virtual void OnEndDrag(const Engine::PointerEvent& event) = 0;
};

}  // namespace Quenvale::GameCore
