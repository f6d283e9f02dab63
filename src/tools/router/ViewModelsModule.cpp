#include "tools/router/ViewModelsModule.h"

#include <stdexcept>

#include "tools/services/ContextDebug.h"

namespace ToolsCollection::Router {

std::shared_ptr<RoutViewModel> ViewModelsModule::CreateRVM(const NewRVM& newRVM) {
  auto made = newRVM.make(*this);
  if (!made) throw std::logic_error("There is no " + SimpleName(newRVM.type) + " to open a route with");
  return newest[newRVM.type] = made;
}

void ViewModelsModule::Dispose() {
  for (const auto& [type, viewModel] : std::exchange(newest, {})) {
    if (viewModel->lifetime.Alive()) viewModel->Dispose();  // otherwise its screen has done that
  }
}

const VMFactories* ViewModelsModule::FindFactories() const {
  if (factories) return &*factories;
  ContextDebug::ErrorMsg(*this, "Необходимо выполнить регистрацию фабрик IRouterService.RegisterFactories");
  return nullptr;
}

std::shared_ptr<RoutViewModel> ViewModelsModule::FindRoutVM(std::type_index type) const {
  const auto found = newest.find(type);
  if (found != newest.end()) return found->second;
  ContextDebug::ErrorMsg(*this, "Попытка получить несуществующую визуальную модель " + SimpleName(type));
  return nullptr;
}

}  // namespace ToolsCollection::Router
