/*
 * Computes how far an object and everything below it reach, and keeps the result in its
 * RectTransform. ReachOf calls itself for the children by way of Find and ReachOfChild, so
 * subtrees that haven't changed answer from their stored result. A later call after a change
 * overwrites the Reach that an earlier one returned.
 */
#include "canvas/Reach.h"

#include <cassert>

#include "canvas/Graphic.h"
#include "canvas/ScreenPoints.h"
#include "scene/SceneObject.h"

namespace Engine {
namespace {

// Unknown is final: once either side is empty, the whole stays empty, whatever is included
// afterwards.
void Include(Reach::Area& whole, const Reach::Area& part) {
  whole = whole && part ? Reach::Area(whole->Around(*part)) : std::nullopt;
}

// The reach of an active child, in its parent's points.
Reach::Area ReachOfChild(const SceneObject& child) {
  if (!child.FindRect()) return std::nullopt;
  const Reach::Area& own = ReachOf(child).whole;
  return own ? Reach::Area(AreaAround(*own, child.GetTransform().LocalPlacement())) : std::nullopt;
}

void Find(Reach& reach, const SceneObject& object) {
  reach.whole = object.Rect().LocalRect();
  for (const auto& component : object.Components()) {
    const auto* graphic = dynamic_cast<const Graphic*>(component.get());
    if (graphic && graphic->Enabled() && !graphic->IsDestroyed()) Include(reach.whole, graphic->Reach());
  }
  // One entry for each child, so that indexes match Child(i). Inactive children keep an empty
  // entry, but don't make the whole unknown.
  reach.children.assign(object.ChildCount(), std::nullopt);
  for (std::size_t i = 0; i < object.ChildCount(); ++i) {
    const SceneObject& child = object.Child(i);
    if (!child.IsActive() || child.IsDestroyed()) continue;
    reach.children[i] = ReachOfChild(child);
    Include(reach.whole, reach.children[i]);
  }
}

[[maybe_unused]] bool IsStillTrue(const Reach& reach, const SceneObject& object) {
  Reach now;
  Find(now, object);
  return now.whole == reach.whole && now.children == reach.children;
}

}  // namespace

const Reach& ReachOf(const SceneObject& object) {
  const RectTransform& rect = object.Rect();
  if (!rect.reach) rect.reach = std::make_unique<Reach>();
  Reach& reach = *rect.reach;
  const Vector2 size = rect.Size();
  // The revision covers the subtree only if each change below calls MarkTreeChanged; the assertion
  // checks that by computing the reach again.
  if (reach.treeRevision == object.TreeRevision() && reach.size == size) {
    assert(IsStillTrue(reach, object) && "something below has changed without MarkTreeChanged");
    return reach;
  }
  Find(reach, object);
  reach.treeRevision = object.TreeRevision();
  reach.size = size;
  return reach;
}

}  // namespace Engine
