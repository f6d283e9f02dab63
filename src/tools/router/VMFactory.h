#pragma once

#include <concepts>
#include <memory>
#include <stdexcept>
#include <vector>

#include "events/ReactiveList.h"
#include "navigation/views/VMPool.h"
#include "tools/utils/SimpleName.h"

namespace ToolsCollection::Router {

using Emberfield::Services::Router::IVMPool;

template <class TViewModel, class TModel = void>
class IVMFactory;

// Makes view models of one type.
template <class TViewModel>
class IVMFactory<TViewModel, void> {
 public:
  using ViewModelType = TViewModel;
  virtual ~IVMFactory() = default;
  virtual std::shared_ptr<TViewModel> Create() = 0;
};

// Also makes view models from the data that they show.
template <class TViewModel, class TModel>
class IVMFactory : public IVMFactory<TViewModel> {
 public:
  using IVMFactory<TViewModel>::Create;
  virtual std::shared_ptr<TViewModel> Create(const TModel& data) = 0;
  // A pool follows its ReactiveList, which has to outlive the pool.
  virtual std::shared_ptr<IVMPool<TViewModel>> CreatePool(Engine::ReactiveList<TModel>& values) = 0;
  virtual std::shared_ptr<IVMPool<TViewModel>> CreatePool(const std::vector<TModel>& values) = 0;
};

// Throws if the view model has no constructor for this data.
template <class TViewModel, class... Data>
std::shared_ptr<TViewModel> NewViewModel(const Data&... data) {
  if constexpr (std::constructible_from<TViewModel, const Data&...>) {
    return std::make_shared<TViewModel>(data...);
  } else {
    throw std::logic_error(SimpleName(typeid(TViewModel)) + " can't be made " +
                           (sizeof...(Data) == 0 ? "without data" : "of such data"));
  }
}

// The base class of an application's factories. Types without a factory use it directly.
template <class TViewModel, class TModel = void>
class VMFactory : public IVMFactory<TViewModel, TModel>,
                  public std::enable_shared_from_this<VMFactory<TViewModel, TModel>> {
 public:
  std::shared_ptr<TViewModel> Create() override { return NewViewModel<TViewModel>(); }
  std::shared_ptr<TViewModel> Create(const TModel& data) override { return NewViewModel<TViewModel>(data); }
  std::shared_ptr<IVMPool<TViewModel>> CreatePool(Engine::ReactiveList<TModel>& values) override {
    return std::make_shared<Pool>(values, ForPool());
  }
  std::shared_ptr<IVMPool<TViewModel>> CreatePool(const std::vector<TModel>& values) override {
    return std::make_shared<Pool>(values, ForPool());
  }

 private:
  using Pool = Emberfield::Services::Router::VMPool<TViewModel, TModel>;

  // The pool disposes of what it drops, even if others hold it.
  typename Pool::Make ForPool() {
    return [factory = this->shared_from_this()](const TModel& data) -> std::shared_ptr<TViewModel> {
      const std::shared_ptr<TViewModel> made = factory->Create(data);
      return {made.get(), [made](TViewModel*) { made->Dispose(); }};
    };
  }
};
template <class TViewModel>
class VMFactory<TViewModel, void> : public IVMFactory<TViewModel> {
 public:
  std::shared_ptr<TViewModel> Create() override { return NewViewModel<TViewModel>(); }
};

}  // namespace ToolsCollection::Router
