/*
 * Stores objects by their type and looks them up, first in the container itself and then along its
 * chain of dependencies. Each link is kept on both sides, as the dependency of one root and among
 * the childs of the other, so SetDependency, Leave and Dispose have to change both together.
 */
#include "core/injection/CompositionRoot.h"

#include <vector>

#include "application/Log.h"

namespace Quenvale::GameCore {
namespace {

void Warn(const std::string& message) {
  Engine::Log::Warning("", message);
}

}  // namespace

void CompositionRoot::Store(std::type_index type, Entry entry) {
  // A second object of the same type replaces the first, and a disposed root ignores new ones.
  if (!disposed) objectByType.insert_or_assign(type, std::move(entry));
}

void* CompositionRoot::Find(std::type_index type) const {
  const auto found = objectByType.find(type);
  if (found == objectByType.end()) return dependency ? dependency->Find(type) : nullptr;
  const Entry& entry = found->second;
  // An entry whose watched object is gone gives null, and the dependency isn't asked in its place.
  return entry.watch && !entry.watch->Alive() ? nullptr : entry.object;
}

void CompositionRoot::SetDependency(CompositionRoot* dependencyRoot) {
  const std::string quotedTag = '"' + tag + '"';
  if (disposed) return Warn("Can't set dependncy to Disposed CompositionRoot. Tag " + quotedTag);
  if (dependencyRoot == this) return Warn("Can't set as dependency root as self. Tag " + quotedTag);
  if (!dependencyRoot || dependencyRoot->disposed) return Warn("Can't set null or Disposed Root");
  // Prevents a circle: if A depends on B, B can't depend on A, or Find would go round forever for
  // a type that neither has.
  if (dependencyRoot->IsBelow(*this)) {
    return Warn("Can't set as dependency own child. Tag " + quotedTag + ", DependencyTag \"" +
                dependencyRoot->tag + '"');
  }
  // Leaves the former dependency first, or that one would still list this root and reset its new
  // link when disposed.
  Leave();
  dependency = dependencyRoot;
  dependencyRoot->childs.push_back(this);
}

void CompositionRoot::Dispose() {
  if (disposed) return;
  disposed = true;
  objectByType.clear();
  // The children stay usable with their own objects, but mustn't keep a pointer to this root.
  for (CompositionRoot* child : childs) child->dependency = nullptr;
  childs.clear();
  Leave();
}

bool CompositionRoot::IsBelow(const CompositionRoot& other) const {
  for (const CompositionRoot* root = dependency; root; root = root->dependency) {
    if (root == &other) return true;
  }
  return false;
}

void CompositionRoot::Leave() {
  if (dependency) std::erase(dependency->childs, this);
  dependency = nullptr;
}

}  // namespace Quenvale::GameCore
