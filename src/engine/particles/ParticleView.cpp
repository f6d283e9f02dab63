#include "particles/ParticleView.h"

#include "scene/ComponentType.h"

namespace Engine {
namespace {

const ComponentType<ParticleView> particleViewType;

}  // namespace

void ParticleView::Describe(Fields& field) {
  WorldGraphic::Describe(field);
  settings.Describe(field);
}

}  // namespace Engine
