#include "clans/ui/landing/ErrorController.h"

#include "core/results/DelegateUtils.h"
#include "scene/ComponentType.h"
#include "scene/SceneObject.h"

namespace Quenvale::Clans {
namespace {

const Engine::ComponentType<ErrorController> errorControllerType;

}  // namespace

void ErrorController::OnCreated() {
  repeatButton->Clicked.Add(*this, [this] { Repeat(); });
}

void ErrorController::Show(const std::string& message, GameCore::Block<> repeat) {
  errorDescription->SetText(message);
  repeatBlock = std::move(repeat);
  RunShowTransition();
}

void ErrorController::OnCloseButtonClick(GameCore::Block<> onClick) {
  closeButton->Clicked.Clear();
  if (onClick) closeButton->Clicked.Add(*this, std::move(onClick));
}

void ErrorController::RunShowTransition() {
  if (IsDestroyed()) return;
  repeatButton->Object().SetActive(repeatBlock != nullptr);
  SetInteractable(true);
  LandingBaseController::RunShowTransition();
}

void ErrorController::RunHideTransition() {
  repeatBlock = nullptr;
  LandingBaseController::RunHideTransition();
}

// Locks the buttons, so that a second press doesn't start a second try.
void ErrorController::Repeat() {
  SetInteractable(false);
  const auto repeat = repeatBlock;
  GameCore::DelegateUtils::SafeInvoke(repeat);
}

void ErrorController::SetInteractable(bool interactable) {
  repeatButton->SetInteractable(interactable);
  closeButton->SetInteractable(interactable);
}

}  // namespace Quenvale::Clans
