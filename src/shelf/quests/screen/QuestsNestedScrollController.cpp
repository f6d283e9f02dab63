#include "libs/ui/NestedScrollController.h"
#include "scene/ComponentType.h"
#include "scene/SceneObject.h"
#include "shelf/quests/screen/QuestsInputController.h"

namespace Quenvale::GameCore::Features::Quests {
namespace {

// For a strip of rewards in the list of quests. Moving the strip doesn't count as a touch that closes it.
class QuestsNestedScrollController final : public NestedScrollController {
 public:
  void OnInitializePotentialDrag(const Engine::PointerEvent& event) override {
    NestedScrollController::OnInitializePotentialDrag(event);
    LockInput();
  }
  void OnBeginDrag(const Engine::PointerEvent& event) override {
    NestedScrollController::OnBeginDrag(event);
    LockInput();
  }
  void OnDrag(const Engine::PointerEvent& event) override {
    NestedScrollController::OnDrag(event);
    LockInput();
  }
  void OnEndDrag(const Engine::PointerEvent& event) override {
    NestedScrollController::OnEndDrag(event);
    LockInput();
  }

 private:
  void LockInput() { Object().GetAbove<QuestsInputController>().LockInput(); }
};
const Engine::ComponentType<QuestsNestedScrollController> questsNestedScrollControllerType;

}  // namespace
}  // namespace Quenvale::GameCore::Features::Quests
