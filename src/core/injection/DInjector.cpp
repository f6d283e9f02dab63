#include "core/injection/DInjector.h"

#include <algorithm>
#include <memory>
#include <stdexcept>
#include <vector>

#include "application/Application.h"
#include "application/Log.h"

namespace Quenvale::GameCore {
namespace {

struct Containers {
  std::vector<std::unique_ptr<CompositionRoot>> all;  // disposed containers stay, since others may hold them
  Engine::Event<CompositionRoot&> created;

  CompositionRoot* Find(std::string_view tag) const {
    const auto found =
        std::ranges::find_if(all, [&](const auto& root) { return !root->Disposed() && root->Tag() == tag; });
    return found == all.end() ? nullptr : found->get();
  }
};

}  // namespace

CompositionRoot* DInjector::CreateCompositionRoot(std::string_view compositionTag) {
  auto& containers = Engine::The<Containers>();
  if (containers.Find(compositionTag)) {
    Engine::Log::Error("", "Create CompositionRoot with tag \"" + std::string(compositionTag) + "\" twice.");
    return nullptr;
  }
  CompositionRoot* root =
      containers.all.emplace_back(std::make_unique<CompositionRoot>(std::string(compositionTag))).get();
  containers.created.Raise(*root);
  return root;
}

CompositionRoot& DInjector::GetCompositionRoot(std::string_view compositionTag) {
  if (CompositionRoot* root = Engine::The<Containers>().Find(compositionTag)) return *root;
  throw std::out_of_range("There is no container with the tag \"" + std::string(compositionTag) + '"');
}

bool DInjector::HasRootWithTag(std::string_view compositionTag) {
  return Engine::The<Containers>().Find(compositionTag) != nullptr;
}

void DInjector::DestroyCompositionRoot(CompositionRoot& root) {
  root.Dispose();
}

void DInjector::SetRootDependency(CompositionRoot& root, std::string_view dependencyTag) {
  root.SetDependency(Engine::The<Containers>().Find(dependencyTag));
}

Engine::Event<CompositionRoot&>& DInjector::OnRootCreated() {
  return Engine::The<Containers>().created;
}

void DInjector::ResetStaticState() {
  auto& containers = Engine::The<Containers>();
  for (const auto& root : containers.all) root->Dispose();
  containers.created.Clear();
}

}  // namespace Quenvale::GameCore
