#include "clans/ui/landing/LoaderController.h"

#include "motion/Motion.h"
#include "scene/ComponentType.h"

namespace Quenvale::Clans {
namespace {

const Engine::ComponentType<LoaderController> loaderControllerType;

}  // namespace

void LoaderController::Show(const void* requester) {
  if (!requester || !requesters.insert(requester).second) return;
  Engine::StopMotions(*this);
  if (requesters.size() == 1) RunShowTransition();
}

void LoaderController::Hide(const void* requester) {
  Engine::StopMotions(*this);
  if (requesters.erase(requester) > 0 && requesters.empty()) RunHideTransition();
}

void LoaderController::ShowAfterDelay(const void* requester, float seconds) {
  if (!requesters.empty()) return Show(requester);
  Engine::StopMotions(*this);
  Engine::AfterRealTime(*this, seconds, [this, requester] { Show(requester); });
}

}  // namespace Quenvale::Clans
