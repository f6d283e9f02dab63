#include "clans/ui/landing/HeaderController.h"

#include "scene/ComponentType.h"

namespace Quenvale::Clans {
namespace {

const Engine::ComponentType<HeaderController> headerControllerType;

}  // namespace

void HeaderController::CloseButtonSetActive(bool active) {
  closeButton->SetActive(active);
  closeChatButton->SetActive(!active);
}

}  // namespace Quenvale::Clans
