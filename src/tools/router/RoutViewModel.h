#pragma once

#include <utility>

#include "tools/router/RoutData.h"
#include "tools/router/ViewModel.h"

namespace ToolsCollection::Router {

// The view model of a whole screen. Code opens the screen by this type, and RoutKey names its route.
class RoutViewModel : public ViewModel {
 public:
  virtual Router::RoutKey RoutKey() const = 0;
};

// A view model that gets data when its route is opened:
//
//   router.GoTo<HeroRVM>(false, {}, heroId);
template <class TInjectData>
class RoutViewModelWith : public RoutViewModel {
 public:
  const TInjectData& Data() const { return data; }
  void Inject(TInjectData injected) { data = std::move(injected); }

 private:
  TInjectData data{};
};

// For the route that asks whether to leave the program.
class ExitRVM final : public RoutViewModel {
 public:
  Router::RoutKey RoutKey() const override;
};

}  // namespace ToolsCollection::Router
