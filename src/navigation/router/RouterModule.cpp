/*
 * Opens and closes routes on a stack whose front is the top. GoToAsync locks the input around
 * Open, which gets a screen from the controller, prepares it and only then puts it on the stack.
 * PlaceFor decides where a route belongs, for its sort order, its insertion and the question
 * whether it was in front. Global routes are kept in a list of their own that closing and clearing
 * the stack don't touch.
 */
#include "navigation/router/RouterModule.h"

#include <algorithm>

#include "navigation/router/VisibleRouts.h"
#include "scene/SceneObject.h"

namespace Emberfield::Services::Router {

using Rout = Engine::Ref<RoutContainer>;

Rout RouterModule::CurrentRout() const {
  return routs.empty() ? Rout() : routs.front();
}

// Searches only the stack, so an open global route isn't found.
Rout RouterModule::FindOpen(const RoutKey& routKey) const {
  const auto found =
      std::ranges::find_if(routs, [&](const Rout& rout) { return rout && rout->Key() == routKey; });
  return found == routs.end() ? Rout() : *found;
}

// Blocks input until the route is open, so that the player can't open a second one.
Engine::Task<Rout> RouterModule::GoToAsync(RoutKey routKey, bool isFirstRout) {
  if (!routKey.IsValid()) co_return Rout();
  SetUserControlState(false);
  Rout container;
  // Unlocks on both ways out; otherwise an error in Open would leave the input blocked.
  try {
    container = co_await Open(routKey, isFirstRout);
  } catch (...) {
    SetUserControlState(true);
    throw;
  }
  SetUserControlState(true);
  co_return container;
}

Engine::Task<Rout> RouterModule::Open(RoutKey routKey, bool isFirstRout) {
  // Must come before the stack is read, since loading a new controller empties it.
  co_await CheckController();
  const RoutData* routData = config.GetRout(routKey);
  if (!routData) co_return Rout();

  const auto below = routs.begin() + PlaceFor(*routData);
  // Above a screen with order 5, a route without its own order gets max(0, 5) + 1 = 6, and one
  // with order 200 gets 201. A first route ignores the stack, which is cleared below. The order is
  // read before the wait, during which the stack may change.
  const int orderBelow = isFirstRout || below == routs.end() ? 0 : (*below)->SortingOrder();
  OnStartLoadRout.OnNext(*routData);
  const Rout container = co_await controller->GetOrCreateContainer(
      *routData, std::max(RouterConfig::GetRoutSortOrder(*routData), orderBelow) + 1);
  co_await Prepare(container, *routData);
  // The old screens close only when the new one is ready, so an error in Prepare leaves them open.
  if (isFirstRout) CloseAllBut(container);
  Add(container);
  co_return container;
}

Engine::Task<> RouterModule::Prepare(Rout container, const RoutData& routData) {
  try {
    // Must come before Init: cleared later, the subscriptions that Init has just added would end.
    container->ClearDisp();
    container->SetRoutData(routData);
    co_await container->Init();
    container->SetActive(true);
    co_await container->PostInit();
  } catch (...) {
    // Hides the half-open screen: without a place on the stack, nothing could close it later.
    const bool isOpen = std::ranges::count(routs, container) + std::ranges::count(globalRouts, container) > 0;
    if (container && !isOpen) container->SetActive(false);
    throw;
  }
}

void RouterModule::Add(const Rout& container) {
  if (dynamic_cast<const GlobalRoutData*>(container->Data())) {
    if (std::ranges::count(globalRouts, container) == 0) globalRouts.push_back(container);
    return;
  }
  // Erasing first also lets PlaceFor count positions without this screen.
  std::erase(routs, container);  // opened again, it comes to the front
  routs.insert(routs.begin() + PlaceFor(*container->Data()), container);
  UpdateVisible(routs, CurrentRouts);
}

// On top of the stack, or right below the routes that stay there.
std::ptrdiff_t RouterModule::PlaceFor(const RoutData& routData) const {
  if (routData.StaysOnTop()) return 0;
  const auto staysOnTop = [](const Rout& rout) { return rout && rout->Data()->StaysOnTop(); };
  // If the first two routes stay on top, this gives 2, the place of the third.
  return std::ranges::find_if_not(routs, staysOnTop) - routs.begin();
}

bool RouterModule::TryClose(Rout rout, Rout& current) {
  if (!rout || rout->Data()->StaysOpen() || !rout->TryBack()) return false;
  const auto place = std::ranges::find(routs, rout);
  if (place == routs.end()) return false;

  // With A staying on top of B and C, PlaceFor gives 1 for B and C: B at 1 was in front, C at 2
  // was not. Must be found before the erase, which invalidates `place`.
  const bool wasInFront = place <= routs.begin() + PlaceFor(*rout->Data());
  const auto below = routs.erase(place);
  if (wasInFront) current = below == routs.end() ? Rout() : *below;
  if (wasInFront && current) OnStartLoadRout.OnNext(*current->Data());
  UpdateVisible(routs, CurrentRouts);
  // Comes last, so that subscribers of OnBack find the route already off the stack.
  rout->SetActive(false);
  return true;
}

void RouterModule::SetRoutsViewState(bool state) {
  SetViewState(routs, state);
}
void RouterModule::SetGlobalRoutsViewState(bool state) {
  SetViewState(globalRouts, state);
}

void RouterModule::CloseAllBut(const Rout& container) {
  // Taken off first, so that a route that is opened again isn't closed with the rest; Add puts it
  // back.
  std::erase(routs, container);
  ClearRouts();
}

// Closes every route on the stack without asking TryBack, even those that StaysOpen.
void RouterModule::ClearRouts() {
  for (const Rout& rout : routs) {
    if (rout) rout->SetActive(false);
  }
  routs.clear();
  CurrentRouts.Clear();
}

// Only drops the references: no screen is deactivated and no OnBack is sent.
void RouterModule::ForgetRouts() {
  routs.clear();
  globalRouts.clear();
  CurrentRouts.Clear();
}

Engine::Task<> RouterModule::CheckController() {
  if (controller) co_return;
  ForgetRouts();  // the screens of an earlier controller were destroyed with it
  co_await controller.Load(config.RouterControllerAsset());
  controller->SetBufferData(config.RoutBuffer());
}

Engine::Task<> RouterModule::UnloadRouts(bool disposeController) {
  // Runs at the call itself, not when the returned task is awaited.
  ForgetRouts();
  return controller.UnloadRouts(disposeController);
}

}  // namespace Emberfield::Services::Router
