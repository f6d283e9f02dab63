/*
 * Switches a screen between open and closed, and keeps its subscriptions and view model in step
 * with that. Opening subscribes through InitRx; closing hides the screen, stamps the time and
 * deactivates the object.
 */
#include "tools/router/RoutContainer.h"

#include <utility>

#include "application/Application.h"
#include "frame/Clock.h"

namespace ToolsCollection::Router {

void RoutContainer::SetVisible(bool visible) {
  const auto fadeGroup = FadeGroup();
  if (!fadeGroup) return;
  fadeGroup->SetAlpha(visible ? 1.0f : 0.0f);
  fadeGroup->SetCatchesInput(visible);
}

void RoutContainer::SetActive(bool state) {
  // Set before the object is activated, because OnEnabled reads it to decide whether to subscribe.
  isOpen = state;
  if (!state) {
    Hide();
    deactiveTime = Engine::The<Engine::Clock>().RealTime();
    Object().SetActive(false);
    return;
  }
  const bool wasRunning = IsRunning();
  Object().SetActive(true);  // first, since a new screen hides itself when it becomes active
  // An object that was running already isn't enabled again, so the subscriptions are renewed here.
  if (wasRunning) Subscribe();
  Show();
  deactiveTime = kActive;
}

void RoutContainer::OnEnabled() {
  if (isOpen) Subscribe();
}

void RoutContainer::Subscribe() {
  disp.Clear();
  InitRx(disp);
}

void RoutContainer::ClearDisp() {
  disp.Clear();
  ResetRx();
}

void RoutContainer::SetRoutData(const RoutData& routData) {
  data = &routData;
  deactiveTime = kActive;
}

void RoutContainer::BindRVM(std::shared_ptr<RoutViewModel> rvm) {
  UnbindRVM();
  viewModel = std::move(rvm);
}

void RoutContainer::UnbindRVM() {
  // The check keeps a view model from being disposed of twice, since the pointer stays set
  // afterwards.
  if (IsBound()) viewModel->Dispose();
}

}  // namespace ToolsCollection::Router
