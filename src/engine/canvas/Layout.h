#pragma once

#include <cstddef>
#include <vector>

#include "scene/SceneObject.h"

namespace Engine {

class LayoutController;

// The step of each frame after which all sizes are final. Sizes depend on each other in both directions: a
// list is as high as its rows, and a row as wide as its list. So the layouts run from the leaves up and from
// the top down, each only if its inputs changed, until nothing changes any more.
class Layout {
 public:
  // Called by the frame loop, after all hooks and before drawing.
  void Update();
  // See LayOutNow.
  void UpdateBelow(const SceneObject& object);

 private:
  friend class LayoutController;

  struct Entry {
    int depth;
    std::size_t place;  // sorts controllers of equal depth
    LayoutController* controller;
  };

  bool HasNews() const;
  void Settle(std::vector<Entry>& entries);
  static bool Refresh(LayoutController& controller);

  std::vector<LayoutController*> controllers;  // all that are enabled
  std::vector<Entry> spare;
};

// Lays out the object and everything below it at once. Children that code has moved go back to their places
// in the layout.
void LayOutNow(const SceneObject& object);

}  // namespace Engine
