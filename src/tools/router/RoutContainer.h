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

// The base class of the router's screens. It belongs on the root of the template, beside a canvas, and a
// canvas group if other routes can hide the screen. Closed screens are kept for a while and may be opened
// again. Each opening calls Init, InitRx and PostInit.
class RoutContainer : public Engine::Component {
 public:
  // Called before Show. The screen has its view model already.
  virtual Engine::Task<> Init() { co_return; }
  // Called when the screen is visible.
  virtual Engine::Task<> PostInit() { co_return; }
  // False keeps the screen open when the player goes back.
  virtual bool TryBack() { return true; }

  const RoutData* Data() const { return data; }  // null before the screen is first opened
  Engine::Canvas& ScreenLayer() const { return Object().Get<Engine::Canvas>(); }
  Engine::Ref<Engine::CanvasGroup> FadeGroup() const { return Object().Find<Engine::CanvasGroup>(); }
  int SortingOrder() const { return ScreenLayer().SortingOrder(); }
  bool IsDeactive() const { return deactiveTime != kActive; }
  // The Clock::RealTime at which the screen was closed; -1 while it is active, 0 before it is first opened.
  double DeactiveTime() const { return deactiveTime; }

  void Show() { SetVisible(true); }
  void Hide() { SetVisible(false); }

  // For the router.
  void SetActive(bool state);
  void SetSortOrder(int sortingOrder) { ScreenLayer().SetSortingOrder(sortingOrder); }
  // Also marks the screen as active, so that it isn't released before it opens.
  void SetRoutData(const RoutData& routData);
  void ClearDisp();
  // The screen disposes of the view model when it closes or gets another one.
  void BindRVM(std::shared_ptr<RoutViewModel> rvm);
  void UnbindRVM();
  bool IsBound() const { return viewModel && viewModel->lifetime.Alive(); }

 protected:
  // InitRx subscribes to changes. Closing the screen ends the subscriptions and calls ResetRx, which is also
  // called before the first opening, without a view model.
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
  std::shared_ptr<RoutViewModel> viewModel;  // a closed screen keeps its last one
};

// A screen whose view model is a TViewModel.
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
