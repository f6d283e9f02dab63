#pragma once

#include <vector>

#include "core/injection/CompositionTag.h"
#include "core/injection/DInjector.h"
#include "navigation/router/IRouterService.h"
#include "navigation/views/Subscriptions.h"
#include "navigation/views/UIScroller.h"
#include "navigation/views/VMPool.h"

namespace Emberfield::Services::Router {

// Shows one view model, and is hidden without one.
template <class TViewModel>
class VMScrollerCell : public UIScrollerCell {
 public:
  void Init(const Engine::Ref<TViewModel>& next) {
    const bool isNew = next && !(next == viewModel);
    if (isNew) {
      disp.Clear();
      viewModel = {};
    }
    isGiven = bool(next);
    Object().SetActive(isGiven);
    if (!isNew) return;
    viewModel = next;
    InitStatic();
    if (IsRunning()) InitRx(disp);
  }

  // The view model that the cell shows, or has shown last.
  const Engine::Ref<TViewModel>& ViewModel() const { return viewModel; }

 protected:
  // Shows what stays as long as the view model is the same.
  virtual void InitStatic() {}
  // Subscribes to the parts that can change. When the cell is hidden, these subscriptions end, then ResetRx
  // is called.
  virtual void InitRx(Subscriptions&) {}
  virtual void ResetRx() {}

  static IRouterService& Router() {
    using namespace Quenvale::GameCore;
    return *DInjector::GetCompositionRoot(CompositionTag::Root).Get<IRouterService>();
  }

  void OnCreated() override {
    if (!isGiven) Object().SetActive(false);
  }
  void OnEnabled() override {
    if (!viewModel) return;
    disp.Clear();
    InitRx(disp);
  }
  void OnDisabled() override {
    disp.Clear();
    ResetRx();
  }

 private:
  Subscriptions disp;
  Engine::Ref<TViewModel> viewModel;
  bool isGiven = false;
};

// Several VMScrollerCells that share one cell of the list. Those past the end of the data are hidden.
template <class TViewModel>
class VMScrollerRow : public UIScrollerCell {
 public:
  int CellCount() const { return static_cast<int>(cells.size()); }

  void Init(IVMPool<TViewModel>& pool, int rowIndex) {
    int index = rowIndex * CellCount();
    for (const auto& cell : cells) cell->Init(pool[index++]);
  }

  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, cells); }

 private:
  std::vector<Engine::Ref<VMScrollerCell<TViewModel>>> cells;
};

}  // namespace Emberfield::Services::Router
