#pragma once

#include <functional>
#include <memory>
#include <stdexcept>
#include <utility>
#include <vector>

#include "events/Lifetime.h"
#include "tools/router/CoreRouter.h"
#include "tools/router/IViewModelsModule.h"

namespace ToolsCollection::Router {

// The data and actions of a screen or a row, apart from its looks. Dispose ends the view model's
// subscriptions, and disposes of the view models that it has created. Code that still holds it can use it
// even then.
class ViewModel {
 public:
  ViewModel() = default;
  virtual ~ViewModel() = default;
  ViewModel(const ViewModel&) = delete;
  ViewModel& operator=(const ViewModel&) = delete;

  Engine::Lifetime lifetime;
  virtual void Dispose();

 protected:
  static IRouterService& Router() { return CoreRouter(); }

  template <class TViewModel, class TModel>
  std::shared_ptr<TViewModel> Create(const TModel& value) {
    return Own(FactoryFor<TViewModel, TModel>()->Create(value));
  }
  // A pool follows its ReactiveList, which has to outlive this view model.
  template <class TViewModel, class TModel>
  std::shared_ptr<IVMPool<TViewModel>> CreatePool(Engine::ReactiveList<TModel>& values) {
    return Own(FactoryFor<TViewModel, TModel>()->CreatePool(values));
  }
  template <class TViewModel, class TModel>
  std::shared_ptr<IVMPool<TViewModel>> CreatePool(const std::vector<TModel>& values) {
    return Own(FactoryFor<TViewModel, TModel>()->CreatePool(values));
  }

 private:
  static const IViewModelsModule& ViewModels();

  template <class TViewModel, class TModel>
  static std::shared_ptr<IVMFactory<TViewModel, TModel>> FactoryFor() {
    const auto factory = ViewModels().template GetFactory<TViewModel, TModel>();
    if (!factory)
      throw std::logic_error("No factory makes a " + SimpleName(typeid(TViewModel)) + " of such data");
    return factory;
  }
  template <class T>
  std::shared_ptr<T> Own(std::shared_ptr<T> child) {
    children.push_back([child] { child->Dispose(); });
    return child;
  }

  std::vector<std::function<void()>> children;  // each disposes of one child
};

}  // namespace ToolsCollection::Router
