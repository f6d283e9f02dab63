#include "tools/services/ServiceLocatorRoot.h"

namespace ToolsCollection {

std::shared_ptr<void> ServiceLocatorRoot::Find(std::type_index type) const {
  const auto found = servicesDict.find(type);
  if (found != servicesDict.end()) return found->second;
  const auto next = dependency.lock();
  return next ? next->Find(type) : nullptr;
}

void ServiceLocatorRoot::SetRootDependency(const std::shared_ptr<ServiceLocatorRoot>& root) {
  if (disposed || !root || root->disposed) return;
  for (auto above = root; above; above = above->dependency.lock()) {
    if (above.get() == this) return;
  }
  dependency = root;
}

void ServiceLocatorRoot::Dispose() {
  disposed = true;
  servicesDict.clear();
  dependency.reset();
}

}  // namespace ToolsCollection
