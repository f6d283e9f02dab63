/*
 * Rebuilds an object's subtree from its graphics, masks and group alphas, leaving out other
 * components. The top object gets a new parent, so PutOver matches its place in the world;
 * everything below can take over local values unchanged. For each child the place comes first,
 * then the components, then its own children.
 */
#include "canvas/SubtreeCopy.h"

#include "application/Log.h"
#include "canvas/CanvasGroup.h"
#include "canvas/Graphic.h"
#include "canvas/RectMask.h"
#include "data/TypeRegister.h"

namespace Engine {
namespace {

void CopyGraphic(const Graphic& original, SceneObject& copy) {
  // For a reference to a polymorphic object, typeid gives the actual class, so the copy gets the
  // same kind of graphic. CopyLooks then fills the new one in.
  const auto* type = TypeRegister<Component>::Find(typeid(original));
  if (!type) {
    return Log::Warning("CopySubtree",
                        "A " + ReadableName(typeid(original)) + " is not registered: left out");
  }
  auto& graphic = dynamic_cast<Graphic&>(copy.Add(type->make()));
  graphic.CopyLooks(original);
}

// Leaves out locks: the copy is there to be pressed.
void CopyComponents(const SceneObject& original, SceneObject& copy) {
  for (const auto& component : original.Components()) {
    if (!component->IsRunning() || component->IsDestroyed()) continue;
    if (const auto* graphic = dynamic_cast<const Graphic*>(component.get())) CopyGraphic(*graphic, copy);
    // Without the mask, content that the original clips would show in the copy.
    if (dynamic_cast<const RectMask*>(component.get())) copy.Add<RectMask>();
    if (const auto* group = dynamic_cast<const CanvasGroup*>(component.get())) {
      copy.Add<CanvasGroup>().SetAlpha(group->Alpha());
    }
  }
}

void CopyPlace(const SceneObject& original, SceneObject& copy) {
  if (const RectTransform* from = original.FindRect()) {
    RectTransform& to = copy.Rect();
    to.SetAnchors(from->AnchorMin(), from->AnchorMax());
    to.SetPivot(from->Pivot());
    to.SetSizeDelta(from->SizeDelta());
  }
  // Set after anchors, pivot and size, so that the position read from the original is the one that
  // remains.
  copy.GetTransform().SetLocalPosition(original.GetTransform().LocalPosition());
  copy.GetTransform().SetLocalRotation(original.GetTransform().LocalRotation());
  copy.GetTransform().SetLocalScale(original.GetTransform().LocalScale());
}

void CopyChildren(const SceneObject& original, SceneObject& copy) {
  for (std::size_t i = 0; i < original.ChildCount(); ++i) {
    const SceneObject& child = original.Child(i);
    if (!child.IsActive() || child.IsDestroyed()) continue;
    // The kind must match the original, because CopyPlace asks the copy for its Rect() whenever
    // the original has one.
    const auto kind = child.FindRect() ? SceneObject::Kind::Rect : SceneObject::Kind::World;
    SceneObject& copiedChild = copy.AddChild(child.Name(), kind);
    CopyPlace(child, copiedChild);
    CopyComponents(child, copiedChild);
    CopyChildren(child, copiedChild);
  }
}

void PutOver(const RectTransform& original, RectTransform& copy) {
  copy.SetAnchors({0, 0}, {0, 0});
  copy.SetPivot(original.Pivot());
  // Takes the real size, not the original's size delta, which means something else if its anchors
  // are apart.
  copy.SetSizeDelta(original.Size());
  const Vector2 wanted = original.Scale();
  // Read before a local scale is set, so it shows what the new parent contributes. If the
  // original's scale is 2 and this is 0.5, the local scale becomes 4. A zero can't be divided by,
  // so the scale is then left alone.
  const Vector2 given = copy.Scale();
  if (given.x != 0 && given.y != 0) copy.SetLocalScale({wanted.x / given.x, wanted.y / given.y, 1});
  copy.SetRotation(original.Rotation());
  copy.SetPosition(original.Position());
}

}  // namespace

SceneObject& CopySubtree(const SceneObject& original, SceneObject& parent) {
  SceneObject& copy = parent.AddChild(original.Name(), SceneObject::Kind::Rect);
  // Stays inactive until it is complete. This also makes CopyChildren skip the copy if `parent` is
  // the original or lies below it; otherwise it would copy itself.
  copy.SetActive(false);
  PutOver(original.Rect(), copy.Rect());
  CopyComponents(original, copy);
  CopyChildren(original, copy);
  copy.SetActive(true);
  return copy;
}

}  // namespace Engine
