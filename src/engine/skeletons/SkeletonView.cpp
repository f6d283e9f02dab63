#include "skeletons/SkeletonView.h"

#include "scene/ComponentType.h"

namespace Engine {
namespace {

const ComponentType<SkeletonView> skeletonViewType;

}  // namespace

void SkeletonView::Describe(Fields& field) {
  WorldGraphic::Describe(field);
  DescribePlayer(field);
}

}  // namespace Engine
