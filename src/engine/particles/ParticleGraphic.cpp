#include "particles/ParticleGraphic.h"

#include "scene/ComponentType.h"

namespace Engine {
namespace {

const ComponentType<ParticleGraphic> particleGraphicType;

}  // namespace

void ParticleGraphic::Describe(Fields& field) {
  Graphic::Describe(field);
  settings.Describe(field);
}

}  // namespace Engine
