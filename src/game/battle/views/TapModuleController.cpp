#include "game/battle/views/TapModuleController.h"

#include "scene/ComponentType.h"

namespace Quenvale::Emberfield::ECS {
namespace {

const Engine::ComponentType<TapModuleController> tapModuleControllerType;

}  // namespace

void TapModuleController::Init(const Model::TapModuleViewData& newViewData) {
  viewData = &newViewData;
  animationController.Init(*skeleton, "default", newViewData.skeletonAsset);
}

}  // namespace Quenvale::Emberfield::ECS
