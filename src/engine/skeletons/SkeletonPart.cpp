#include "skeletons/SkeletonPart.h"

#include "pictures/Painter.h"
#include "scene/ComponentType.h"
#include "scene/SceneObject.h"

namespace Engine {
namespace {

const ComponentType<SkeletonPart> skeletonPartType;

}  // namespace

void SkeletonPart::Draw(Painter& painter) {
  SkeletonView* view = skeleton.Find();
  if (!view || !view->IsRunning()) return;
  // Drawn at the skeleton's place, wherever this object is.
  const Placement fromHere = Object().GetTransform().WorldPlacement().Inverse();
  Painter::State state = painter.GetState();
  state.placement = state.placement * fromHere * view->Object().GetTransform().WorldPlacement();
  painter.SetState(state);
  view->DrawPart(painter, part, GetColor() * view->GetColor());
}

void SkeletonPart::Describe(Fields& field) {
  WorldGraphic::Describe(field);
  ENGINE_FIELDS(field, skeleton, part);
}

}  // namespace Engine
