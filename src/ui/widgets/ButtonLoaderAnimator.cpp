#include "ui/widgets/ButtonLoaderAnimator.h"

#include "scene/ComponentType.h"

namespace Quenvale::Views::Components {
namespace {

const Engine::ComponentType<ButtonLoaderAnimator> buttonLoaderAnimatorType;

}  // namespace

void ButtonLoaderAnimator::StopLoadingAnimation(float pauseTime, bool success, bool hideButtonOnSuccess,
                                                GameCore::Block<> onStopped) {
  const auto behaviour = hideButtonOnSuccess ? OnStoppedBehaviour::Hide : OnStoppedBehaviour::ShowIndicator;
  Stop(pauseTime, success, behaviour, std::move(onStopped));
}

void ButtonLoaderAnimator::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, button, content, loadingIndicator);
  field("loadedIndicator", successIndicator);
}

}  // namespace Quenvale::Views::Components
