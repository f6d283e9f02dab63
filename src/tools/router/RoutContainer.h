#pragma once

#include <memory>
#include <stdexcept>
#include <utility>

#include "canvas/Canvas.h"
#include "canvas/CanvasGroup.h"
#include "frame/Task.h"
#include "navigation/views/Subscriptions.h"
#include "scene/Component.h"
#include "tools/router/RoutViewModel.h"

namespace ToolsCollection::Router {

using Emberfield::Services::Router::Subscriptions;

// The base of every screen that the router opens; it stands on the root of its template, beside a canvas and,
// to be hidden by others, a canvas group. Closed screens are kept for a while and may be opened again. Each
// opening calls Init, InitRx and PostInit.
class RoutContainer : public Engine::Component {
 public:
  // While the screen can't be seen yet, with its view model at hand.
  virtual Engine::Task<> Init() { co_return; }
  // When it can.
  virtual Engine::Task<> PostInit() { co_return; }
  // Whether it agrees to be closed.
  virtual bool TryBack() { return true; }

  const RoutData* Data() const { return data; }  // none before it is opened for the first time
  Engine::Canvas& ScreenLayer() const { return Object().Get<Engine::Canvas>(); }
  Engine::Ref<Engine::CanvasGroup> FadeGroup() const { return Object().Find<Engine::CanvasGroup>(); }
  int SortingOrder() const { return ScreenLayer().SortingOrder(); }
  bool IsDeactive() const { return deactiveTime != kActive; }
  // Seconds since the start of the program; -1 while it is active.
  double DeactiveTime() const { return deactiveTime; }

  void Show() { SetVisible(true); }
  void Hide() { SetVisible(false); }

  // For the router.
  void SetActive(bool state);
  void SetSortOrder(int sortingOrder) { ScreenLayer().SetSortingOrder(sortingOrder); }
  // A screen that is about to open counts as active.
  void SetRoutData(const RoutData& routData);
  void ClearDisp();
  // The view model belongs to the screen until that closes or gets another one.
  void BindRVM(std::shared_ptr<RoutViewModel> rvm);
  void UnbindRVM();
  bool IsBound() const { return viewModel && viewModel->lifetime.Alive(); }

 protected:
  // Follows what changes, as long as the screen is open; ResetRx is told when that ends.
  virtual void InitRx(Subscriptions&) {}
  virtual void ResetRx() {}

  const std::shared_ptr<RoutViewModel>& RVM() const { return viewModel; }

  void OnCreated() override { Hide(); }
  void OnEnabled() override;
  void OnDisabled() override { ClearDisp(); }
  void OnDestroyed() override { UnbindRVM(); }

 private:
  static constexpr double kActive = -1;

  void SetVisible(bool visible);
  void Subscribe();

  const RoutData* data = nullptr;
  double deactiveTime = 0;
  bool isOpen = false;
  Subscriptions disp;
  std::shared_ptr<RoutViewModel> viewModel;  // of a closed screen, the former one
};

// A screen that knows its view model.
template <class TViewModel>
class RoutContainerOf : public RoutContainer {
 public:
  // Throws before the screen is opened for the first time.
  TViewModel& ViewModel() const {
    auto* shown = dynamic_cast<TViewModel*>(RVM().get());
    if (!shown)
      throw std::logic_error(SimpleName(typeid(*this)) + " has no " + SimpleName(typeid(TViewModel)));
    return *shown;
  }
  void SetViewModel(std::shared_ptr<TViewModel> viewModel) { BindRVM(std::move(viewModel)); }
};

}  // namespace ToolsCollection::Router
