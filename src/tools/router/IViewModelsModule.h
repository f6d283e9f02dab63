#pragma once

#include <memory>
#include <typeindex>

#include "tools/router/VMFactories.h"

namespace ToolsCollection::Router {

class RoutViewModel;

// Makes the view models. The application registers its factories before the first route opens.
class IViewModelsModule {
 public:
  virtual ~IViewModelsModule() = default;

  // Replaces earlier factories.
  virtual void RegisterFactories(VMFactories factories) = 0;

  // Null, with an error in the log, before RegisterFactories. With TData, also null if the registered factory
  // takes no such data.
  template <class TViewModel, class... TData>
  auto GetFactory() const -> decltype(std::declval<VMFactories>().GetFactory<TViewModel, TData...>()) {
    const VMFactories* factories = FindFactories();
    return factories ? factories->GetFactory<TViewModel, TData...>() : nullptr;
  }
  // The newest view model of this type that was created for a route, even if its screen is closed. Null, with
  // an error in the log, if there is none.
  template <class TViewModel>
  std::shared_ptr<TViewModel> GetRoutVM() const {
    return std::static_pointer_cast<TViewModel>(FindRoutVM(typeid(TViewModel)));
  }

 protected:
  virtual const VMFactories* FindFactories() const = 0;
  virtual std::shared_ptr<RoutViewModel> FindRoutVM(std::type_index type) const = 0;
};

}  // namespace ToolsCollection::Router
