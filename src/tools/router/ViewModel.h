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

// What a screen or a row shows and lets the player do, apart from its looks. What it subscribes in its own
// name ends with Dispose, as do the view models that it has made; who still holds it can reach it even then.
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
  // Follows the list, which outlives this view model.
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

  std::vector<std::function<void()>> children;  // what disposes of each
};

}  // namespace ToolsCollection::Router
