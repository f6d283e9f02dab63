#pragma once

#include <memory>
#include <utility>
#include <vector>

#include "navigation/views/VMPool.h"

namespace ToolsCollection::Router {

using Emberfield::Services::Router::IVMPool;

template <class TViewModel, class TModel>
class IVMFactory;

// A pool whose view models a factory makes. It disposes of those that it drops.
template <class TViewModel, class TData>
class VMPool final : public Emberfield::Services::Router::VMPool<TViewModel, TData> {
  using Base = Emberfield::Services::Router::VMPool<TViewModel, TData>;

 public:
  // The values are a reactive list, or stay as they are.
  template <class Values>
  VMPool(Values& values, std::shared_ptr<IVMFactory<TViewModel, TData>> factory)
      : Base(values), factory(std::move(factory)) {}

 protected:
  std::shared_ptr<TViewModel> Create(const TData& data) override {
    const std::shared_ptr<TViewModel> made = factory->Create(data);
    return {made.get(), [made](TViewModel*) { made->Dispose(); }};
  }

 private:
  std::shared_ptr<IVMFactory<TViewModel, TData>> factory;
};

}  // namespace ToolsCollection::Router
