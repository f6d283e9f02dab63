#pragma once

#include <cstdint>

#include "canvas/LayoutInputs.h"
#include "scene/Component.h"

namespace Engine {

// Sets sizes and places, those of its own object or of its children, in the layout step of each frame in
// which something that it depends on has changed.
class LayoutController : public Component {
 public:
  // At once and in one direction, for code that needs a size in the middle of a frame.
  virtual void LayOutHorizontally() = 0;
  virtual void LayOutVertically() = 0;

 protected:
  // For setters of fields: what they set counts from the next layout on.
  void MarkChanged() { changed = true; }
  // Everything besides the own fields that changes the result: sizes of the object and of its parent, and what
  // is below it.
  virtual void AddInputs(LayoutInputs& inputs) = 0;

  void OnEnabled() final;
  void OnDisabled() final;

 private:
  friend class Layout;

  // Whether the inputs differ from those of the last layout.
  bool HasNews();
  std::uint64_t SumOfInputs();

  std::uint64_t inputs = 0;  // of the last layout
  bool changed = true;
  // As they were when the inputs were found to be the same.
  std::uint32_t treeRevision = 0;
  Vector2 parentSize;
};

}  // namespace Engine
