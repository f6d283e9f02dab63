#pragma once

#include "input/PointerEvents.h"

namespace Quenvale::GameCore {

// Receives drags from a NestedScrollDrag.
class INestedDragHelper {
 public:
  virtual ~INestedDragHelper() = default;

  // Whether the helper wants a drag that may begin now.
  virtual bool CanInteract() = 0;
  virtual void OnInitializePotentialDrag(const Engine::PointerEvent& event) = 0;
  virtual void OnBeginDrag(const Engine::PointerEvent& event) = 0;
  virtual void OnDrag(const Engine::PointerEvent& event) = 0;
  virtual void OnEndDrag(const Engine::PointerEvent& event) = 0;
};

}  // namespace Quenvale::GameCore
