#include "skeletons/SkeletonGraphic.h"

#include "scene/ComponentType.h"

namespace Engine {
namespace {

const ComponentType<SkeletonGraphic> skeletonGraphicType;

}  // namespace

void SkeletonGraphic::CopyLooks(const Graphic& original) {
  Graphic::CopyLooks(original);
  CopyState(static_cast<const SkeletonGraphic&>(original));
}

void SkeletonGraphic::Describe(Fields& field) {
  Graphic::Describe(field);
  DescribePlayer(field);
}

}  // namespace Engine
