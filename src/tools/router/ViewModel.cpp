#include "tools/router/ViewModel.h"

#include "tools/router/IRouterService.h"
#include "tools/router/RoutViewModel.h"

namespace ToolsCollection::Router {

void ViewModel::Dispose() {
  lifetime.End();
  for (const auto& dispose : std::exchange(children, {})) dispose();
}

const IViewModelsModule& ViewModel::ViewModels() {
  return Router().ViewModels();
}

RoutKey ExitRVM::RoutKey() const {
  return Router().Config().ExitRoutKey();
}

}  // namespace ToolsCollection::Router
