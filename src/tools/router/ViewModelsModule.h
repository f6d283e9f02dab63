#pragma once

#include <concepts>
#include <functional>
#include <memory>
#include <optional>
#include <typeindex>
#include <unordered_map>
#include <utility>

#include "tools/router/RoutViewModel.h"

namespace ToolsCollection::Router {

// The type and data of a new route's view model, which `make` creates when the route opens.
struct NewRVM {
  template <std::derived_from<RoutViewModel> TViewModel, class... TInjectData>
  static NewRVM Of(TInjectData... injectData) {
    return {typeid(TViewModel), [=](const IViewModelsModule& viewModels) -> std::shared_ptr<RoutViewModel> {
              const auto factory = viewModels.GetFactory<TViewModel>();
              const auto made = factory ? factory->Create() : nullptr;
              if (made) (made->Inject(injectData), ...);
              return made;
            }};
  }

  std::type_index type;
  std::function<std::shared_ptr<RoutViewModel>(const IViewModelsModule&)> make;
};

class ViewModelsModule final : public IViewModelsModule {
 public:
  void RegisterFactories(VMFactories newFactories) override { factories = std::move(newFactories); }

  // Throws before the factories are registered.
  std::shared_ptr<RoutViewModel> CreateRVM(const NewRVM& newRVM);
  void Dispose();

 protected:
  const VMFactories* FindFactories() const override;
  std::shared_ptr<RoutViewModel> FindRoutVM(std::type_index type) const override;

 private:
  std::optional<VMFactories> factories;
  std::unordered_map<std::type_index, std::shared_ptr<RoutViewModel>> newest;
};

}  // namespace ToolsCollection::Router
