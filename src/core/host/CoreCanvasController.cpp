#include "core/host/CoreCanvasController.h"

#include "scene/ComponentType.h"

namespace Quenvale::GameCore {
namespace {

const Engine::ComponentType<CoreCanvasController> type;

}  // namespace

void CoreCanvasController::Describe(Engine::Fields& field) {
  field("clansCanvasGroup", clansCanvasGroup);
  field("coreCanvasGroup", coreCanvasGroup);
  field("gameCanvasGroup", gameCanvasGroup);
  field("coreRoot", coreRoot);
  field("clansRoot", clansRoot);
  field("gameRoot", gameRoot);
  field("alertsRoot", alertsRoot);
  field("notificationController", notificationController);
  field("dropItemSystemsRoot", dropItemSystemsRoot);
}

}  // namespace Quenvale::GameCore
