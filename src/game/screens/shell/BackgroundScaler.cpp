#include "game/screens/shell/BackgroundScaler.h"

#include "canvas/Layout.h"
#include "scene/ComponentType.h"

namespace Quenvale::Emberfield::UI {
namespace {

const Engine::ComponentType<BackgroundScaler> backgroundScalerType;

}  // namespace

void BackgroundScaler::OnStart() {
  Engine::LayOutNow(*content);
}

}  // namespace Quenvale::Emberfield::UI
