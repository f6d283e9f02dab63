#include "persistence/tracking/providers/AppTrackingRequestBehaviour.h"

#include "core/results/DelegateUtils.h"
#include "scene/ComponentType.h"
#include "scene/SceneObject.h"

namespace Quenvale::GameCore::Features::AppTracking {
namespace {

const Engine::ComponentType<AppTrackingRequestBehaviour> appTrackingRequestBehaviourType;

}  // namespace

void AppTrackingRequestBehaviour::HandleSuccess(const std::string& statusName) {
  DelegateUtils::SafeInvoke(successHandler, AppTrackingStatusUtils::FromString(statusName));
  Engine::Destroy(Object());
}

void AppTrackingRequestBehaviour::HandleFail() {
  DelegateUtils::SafeInvoke(failHandler);
  Engine::Destroy(Object());
}

}  // namespace Quenvale::GameCore::Features::AppTracking
