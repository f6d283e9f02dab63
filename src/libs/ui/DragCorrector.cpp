#include "libs/ui/DragCorrector.h"

#include "application/Application.h"
#include "device/Device.h"
#include "input/Input.h"
#include "scene/ComponentType.h"
#include "scene/SceneObject.h"

namespace Quenvale::GameCore {
namespace {

const Engine::ComponentType<DragCorrector> dragCorrectorType;

// The threshold before any correction: every scene's DragCorrector starts from it.
struct ChosenThreshold {
  int pixels = Engine::The<Engine::Input>().DragThreshold();
};

}  // namespace

void DragCorrector::OnStart() {
  const int density = static_cast<int>(Engine::The<Engine::Device>().Density());
  const int chosen = Engine::The<ChosenThreshold>().pixels;
  Engine::The<Engine::Input>().SetDragThreshold(density * chosen / basePPI);
  Engine::Destroy(*this);
}

}  // namespace Quenvale::GameCore
