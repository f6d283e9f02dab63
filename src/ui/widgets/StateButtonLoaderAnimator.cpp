#include "ui/widgets/StateButtonLoaderAnimator.h"

#include "scene/ComponentType.h"

namespace Quenvale::Views::Components {
namespace {

const Engine::ComponentType<StateButtonLoaderAnimator> stateButtonLoaderAnimatorType;

}  // namespace

void StateButtonLoaderAnimator::StopLoadingAnimation(float pauseTime, bool success,
                                                     OnStoppedBehaviour behaviour,
                                                     GameCore::Block<> onStopped) {
  Stop(pauseTime, success, behaviour, std::move(onStopped));
}

void StateButtonLoaderAnimator::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, button, content, loadingIndicator, successIndicator, failIndicator);
}

}  // namespace Quenvale::Views::Components
