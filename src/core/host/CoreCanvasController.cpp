/*
 * Passes the references of the canvas to the engine's field description. A reference added to the
 * class has to be added to this list too.
 */
#include "core/host/CoreCanvasController.h"

#include "scene/ComponentType.h"

namespace Quenvale::GameCore {
namespace {

const Engine::ComponentType<CoreCanvasController> coreCanvasControllerType;

}  // namespace

void CoreCanvasController::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, clansCanvasGroup, coreCanvasGroup, gameCanvasGroup, coreRoot, clansRoot, gameRoot,
                alertsRoot, notificationController, dropItemSystemsRoot);
}

}  // namespace Quenvale::GameCore
