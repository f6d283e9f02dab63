#include "navigation/fitting/safearea/SafeAreaParticleScale.h"

#include "scene/ComponentType.h"

namespace Quenvale::SafeArea {
namespace {

const Engine::ComponentType<SafeAreaParticleScale> safeAreaParticleScaleType;

}  // namespace

// Particles have no scale of their own: they take that of their object.
void SafeAreaParticleScale::UpdatePaddings() {
  Rect().SetLocalScale(ScaleFactor());
}

}  // namespace Quenvale::SafeArea
