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

  // In the place of earlier ones.
  virtual void RegisterFactories(VMFactories factories) = 0;

  // None, and an error in the log, before the registration. With TData, one that makes them from such data.
  template <class TViewModel, class... TData>
  auto GetFactory() const -> decltype(std::declval<VMFactories>().GetFactory<TViewModel, TData...>()) {
    const VMFactories* factories = FindFactories();
    return factories ? factories->GetFactory<TViewModel, TData...>() : nullptr;
  }
  // The newest that a navigation has made, also if its screen is closed; none, and an error in the log,
  // if there was no such navigation.
  template <class TViewModel>
  std::shared_ptr<TViewModel> GetRoutVM() const {
    return std::static_pointer_cast<TViewModel>(FindRoutVM(typeid(TViewModel)));
  }

 protected:
  virtual const VMFactories* FindFactories() const = 0;
  virtual std::shared_ptr<RoutViewModel> FindRoutVM(std::type_index type) const = 0;
};

}  // namespace ToolsCollection::Router
