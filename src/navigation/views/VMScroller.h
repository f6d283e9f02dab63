#pragma once

#include "navigation/views/VMScrollerCell.h"

namespace Emberfield::Services::Router {

// A recycled list of view models. It needs a pool of them, and templates with a VMScrollerCell or a
// VMScrollerRow on the root:
//
//   class FriendsList final : public VMScroller<FriendVM> {
//     Engine::Template GetCellTemplate(FriendVM&) override { return Engine::Template("friends/Row"); }
//   };
template <class TViewModel>
class VMScroller : public UIScroller {
 public:
  // `next` belongs to the caller. Does nothing if it is null, or shown already.
  void Init(const Engine::Ref<IVMPool<TViewModel>>& next) {
    if (!next || next == pool) return;
    disp.Clear();
    pool = next;
    ReloadData();
    if (IsRunning()) InitRx(disp);
  }

 protected:
  virtual Engine::Template GetCellTemplate(TViewModel& viewModel) = 0;

  virtual void InitRx(Subscriptions& subscriptions) {
    pool->OnChanged().Subscribe(subscriptions.Owner(), [this] { ReloadData(true); });
  }
  virtual void ResetRx() {}

  int Count() const override { return pool ? pool->Count() : 0; }
  Engine::Template GetCellTemplate(int dataIndex) final { return GetCellTemplate(*(*pool)[dataIndex]); }
  void SetData(UIScrollerCell& cell, int dataIndex, int) override {
    if (auto* single = dynamic_cast<VMScrollerCell<TViewModel>*>(&cell)) single->Init((*pool)[dataIndex]);
    if (auto* row = dynamic_cast<VMScrollerRow<TViewModel>*>(&cell)) row->Init(*pool, dataIndex);
  }

  void OnEnabled() override {
    if (!pool) return;
    ReloadData(true);  // the pool may have changed while the list was disabled
    disp.Clear();
    InitRx(disp);
  }
  void OnDisabled() override {
    disp.Clear();
    ResetRx();
  }

 private:
  Subscriptions disp;
  Engine::Ref<IVMPool<TViewModel>> pool;
};

}  // namespace Emberfield::Services::Router
