#pragma once

#include <cstdint>

#include "canvas/LayoutInputs.h"
#include "scene/Component.h"

namespace Engine {

// Sets the size and place of its object or of the object's children. It runs in the layout step of each frame
// in which something that it depends on has changed.
class LayoutController : public Component {
 public:
  // Called in this order.
  virtual void LayOutHorizontally() = 0;
  virtual void LayOutVertically() = 0;

 protected:
  // Called by setters, so that the next layout step uses the new values.
  void MarkChanged() { changed = true; }
  // Adds what the result depends on, except for the component's fields: sizes of the object and its parent,
  // and what is below the object.
  virtual void AddInputs(LayoutInputs& inputs) = 0;

  void OnEnabled() final;
  void OnDisabled() final;

 private:
  friend class Layout;

  // Whether fields or inputs have changed since the last layout.
  bool HasNews();
  std::uint64_t SumOfInputs();

  std::uint64_t inputs = 0;  // of the last layout
  bool changed = true;
  // While these stay the same, so do the inputs.
  std::uint32_t treeRevision = 0;
  Vector2 parentSize;
};

}  // namespace Engine
