#include <optional>

#include "canvas/Graphic.h"
#include "scene/Component.h"
#include "scene/ComponentType.h"
#include "scene/SceneObject.h"
#include "widgets/Button.h"

namespace Quenvale::Clans {
namespace {

// Lets presses through while the button of its object is locked.
class ButtonRaycastTargetSwitcher final : public Engine::Component {
 private:
  void OnFrame() override;

  std::optional<bool> interactable;  // as it was last seen
};

const Engine::ComponentType<ButtonRaycastTargetSwitcher> buttonRaycastTargetSwitcherType;

void ButtonRaycastTargetSwitcher::OnFrame() {
  const bool now = Object().Get<Engine::Button>().Interactable();
  if (now == interactable) return;
  interactable = now;
  Object().Get<Engine::Graphic>().SetCatchesInput(now);
}

}  // namespace
}  // namespace Quenvale::Clans
