#pragma once

#include <memory>
#include <stdexcept>
#include <type_traits>
#include <typeindex>
#include <unordered_map>
#include <utility>

#include "tools/router/VMFactory.h"

namespace ToolsCollection::Router {

// An application's factories, at most one for each type of view models. Types without one are made by their
// constructors.
//
//   router.ViewModels().RegisterFactories(VMFactories().Add(ShopVMFactory()).Add(HeroVMFactory()));
class VMFactories {
 public:
  // Throws if there is such a factory already.
  template <class T>
  VMFactories& Add(T factory) {
    using TViewModel = typename T::ViewModelType;
    const std::shared_ptr<IVMFactory<TViewModel>> added = std::make_shared<T>(std::move(factory));
    if (!factories.emplace(typeid(TViewModel), added).second) {
      throw std::logic_error("Повторная регистрация фабрики для: " + SimpleName(typeid(TViewModel)));
    }
    return *this;
  }

  template <class TViewModel>
  std::shared_ptr<IVMFactory<TViewModel>> GetFactory() const {
    return GetFactory<TViewModel, void>();
  }
  // Null if the registered factory can't create view models from TData.
  template <class TViewModel, class TData>
  std::shared_ptr<IVMFactory<TViewModel, TData>> GetFactory() const {
    const auto found = factories.find(typeid(TViewModel));
    if (found == factories.end()) return Default<TViewModel, TData>();
    return std::dynamic_pointer_cast<IVMFactory<TViewModel, TData>>(
        std::static_pointer_cast<IVMFactory<TViewModel>>(found->second));
  }

 private:
  template <class TViewModel, class TData>
  static const std::shared_ptr<VMFactory<TViewModel, TData>>& Default() {
    static const auto factory = std::make_shared<VMFactory<TViewModel, TData>>();
    return factory;
  }

  std::unordered_map<std::type_index, std::shared_ptr<void>> factories;  // each an IVMFactory of its type
};

}  // namespace ToolsCollection::Router
