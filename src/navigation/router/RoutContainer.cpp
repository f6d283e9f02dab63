#include "navigation/router/RoutContainer.h"

#include "core/clock/TimeModule.h"
#include "scene/ComponentType.h"

namespace Emberfield::Services::Router {
namespace {

const Engine::ComponentType<RoutContainer> routContainerType;

}  // namespace

void RoutContainer::SetVisible(bool visible) {
  CanvasGroup().SetAlpha(visible ? 1.0f : 0.0f);
  CanvasGroup().SetCatchesInput(visible);
}

void RoutContainer::SetActive(bool state) {
  if (state) {
    // Activates the object before Show(): if it was never active, this calls OnCreated, which hides the
    // screen.
    Object().SetActive(true);
    Show();
    ResetDeactiveTime();
    return;
  }
  Hide();
  deactiveTime = Quenvale::GameCore::Features::Chronometer::TimeModule::TotalTime();
  OnBack.OnNext();
  Object().SetActive(false);
}

}  // namespace Emberfield::Services::Router
