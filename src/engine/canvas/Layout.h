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
  // What LayOutNow does.
  void UpdateBelow(const SceneObject& object);

 private:
  friend class LayoutController;

  struct Entry {
    int depth;
    std::size_t place;  // among all that run
    LayoutController* controller;
  };

  bool HasNews() const;
  void Settle(std::vector<Entry>& entries);
  static bool Refresh(LayoutController& controller);

  std::vector<LayoutController*> controllers;  // all that run
  std::vector<Entry> spare;
};

// Settles the sizes of the object and of everything below it at once. What was moved by hand goes back to its
// place.
void LayOutNow(const SceneObject& object);

}  // namespace Engine
