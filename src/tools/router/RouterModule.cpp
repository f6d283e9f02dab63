#include "tools/router/RouterModule.h"

#include <algorithm>
#include <stdexcept>
#include <utility>

#include "navigation/router/VisibleRouts.h"
#include "scene/SceneObject.h"

namespace ToolsCollection::Router {

using Emberfield::Services::Router::UpdateVisible;
using Rout = Engine::Ref<RoutContainer>;

namespace {

// A screen that was open already can be closed during its Init or PostInit.
void ThrowWhenClosed(const Rout& rout) {
  if (!rout->IsBound()) throw std::runtime_error(rout->Data()->Id() + " was closed while it opened");
}

}  // namespace

Rout RouterModule::CurrentRout() const {
  return routs.empty() ? Rout() : routs.front();
}

Engine::Task<Rout> RouterModule::GoToAsync(NewRVM newRVM, bool isFirstRout) {
  const auto rvm = viewModelsModule.CreateRVM(newRVM);
  const RoutData* routData = config.GetRout(rvm->RoutKey());
  if (!routData) throw std::runtime_error("There is no route \"" + rvm->RoutKey().ToString() + '"');

  co_await CheckController();
  OnLoadRout.OnNext(*routData);
  const Rout rout = co_await controller->GetOrCreateContainer(*routData);
  co_await Prepare(rout, rvm);
  if (isFirstRout) CloseAllBut(rout);
  Push(rout);
  co_return rout;
}

Engine::Task<> RouterModule::Prepare(Rout rout, std::shared_ptr<RoutViewModel> rvm) {
  try {
    rout->ClearDisp();
    rout->BindRVM(std::move(rvm));
    UpdateSortOrder(rout);
    co_await rout->Init();
    ThrowWhenClosed(rout);
    rout->SetActive(true);
    co_await rout->PostInit();
    ThrowWhenClosed(rout);
  } catch (...) {
    if (rout) TakeBack(rout);
    throw;
  }
}

// Closes a screen that failed to open, unless it was open before.
void RouterModule::TakeBack(const Rout& rout) {
  if (std::ranges::count(routs, rout) == 0) return Close(rout);
  rout->SetActive(true);
  if (std::ranges::count(CurrentRouts, rout) == 0) rout->Hide();
}

// Puts the screen above all others.
void RouterModule::UpdateSortOrder(const Rout& rout) {
  const auto below =
      std::ranges::find_if(routs, [&](const Rout& other) { return other && !(other == rout); });
  const int orderBelow = below == routs.end() ? 0 : (*below)->SortingOrder();
  rout->SetSortOrder(config.GetRoutSortOrder(*rout->Data()) + orderBelow + 1);
}

void RouterModule::Push(const Rout& rout) {
  UpdateSortOrder(rout);    // again: other routes may have opened by now
  std::erase(routs, rout);  // if the route was open already, it moves to the top
  routs.insert(routs.begin(), rout);
  UpdateVisible(routs, CurrentRouts);
}

Rout RouterModule::TryGoBack() {
  const Rout closed = CurrentRout();
  if (!closed || routs.size() < 2 || !closed->TryBack()) return {};
  routs.erase(routs.begin());
  OnLoadRout.OnNext(*CurrentRout()->Data());
  UpdateVisible(routs, CurrentRouts);
  Close(closed);
  return CurrentRout();
}

void RouterModule::Close(const Rout& rout) {
  rout->SetActive(false);
  rout->UnbindRVM();
}

void RouterModule::CloseAllBut(const Rout& rout) {
  std::erase(routs, rout);
  ClearRouts();
}

void RouterModule::ClearRouts() {
  CurrentRouts.Clear();
  for (const Rout& rout : std::exchange(routs, {})) {
    if (rout) Close(rout);
  }
}

Engine::Task<> RouterModule::CheckController() {
  if (controller) co_return;
  ClearRouts();  // if the controller was destroyed with its scene, so were the screens
  co_await controller.Load(config.RouterControllerAsset());
  controller->Init(config);
}

Engine::Task<> RouterModule::UnloadRouts(bool disposeController) {
  ClearRouts();
  return controller.UnloadRouts(disposeController);
}

void RouterModule::SetViewState(bool state) {
  Emberfield::Services::Router::SetViewState(routs, state);
}

}  // namespace ToolsCollection::Router
