#include "tools/services/ServiceLocator.h"

#include <map>
#include <stdexcept>

#include "application/Application.h"
#include "tools/services/ContextDebug.h"

namespace ToolsCollection {
namespace {

struct Roots {
  std::map<std::string, ServiceLocator::Root, std::less<>> byName;
  Engine::Event<const ServiceLocator::Root&> created;
};

}  // namespace

ServiceLocator::Root ServiceLocator::CreateRoot(std::string_view rootName) {
  if (HasRoot(rootName)) {
    ContextDebug::Error("ServiceLocator", "ServiceLocatorRoot \"" + std::string(rootName) +
                                              "\" exists already: none is created");
    return nullptr;
  }
  auto& roots = Engine::The<Roots>();
  const auto root = std::make_shared<ServiceLocatorRoot>(std::string(rootName));
  roots.byName.emplace(rootName, root);
  roots.created.Raise(root);
  return root;
}

void ServiceLocator::DestroyRoot(const Root& root) {
  if (!root || root->Disposed()) return;
  Engine::The<Roots>().byName.erase(root->Name());
  root->Dispose();
}

void ServiceLocator::SetRootDependency(const Root& root, std::string_view rootName) {
  if (root) root->SetRootDependency(FindRoot(rootName));
}

Engine::Event<const ServiceLocator::Root&>& ServiceLocator::OnRootCreated() {
  return Engine::The<Roots>().created;
}

ServiceLocator::Root ServiceLocator::FindRoot(std::string_view rootName) {
  const auto& roots = Engine::The<Roots>().byName;
  const auto found = roots.find(rootName);
  return found == roots.end() ? nullptr : found->second;
}

ServiceLocatorRoot& ServiceLocator::GetRoot(std::string_view rootName) {
  const auto root = FindRoot(rootName);
  if (!root) throw std::out_of_range("There is no ServiceLocatorRoot \"" + std::string(rootName) + '"');
  return *root;
}

}  // namespace ToolsCollection
