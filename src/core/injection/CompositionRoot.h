#pragma once

#include <string>
#include <typeindex>
#include <unordered_map>
#include <utility>
#include <vector>

#include "core/injection/ICompositionRoot.h"

namespace Quenvale::GameCore {

// Asks its parent for what it lacks itself.
class CompositionRoot final : public ICompositionRoot {
 public:
  explicit CompositionRoot(std::string tag) : tag(std::move(tag)) {}
  ~CompositionRoot() override { Dispose(); }
  CompositionRoot(const CompositionRoot&) = delete;
  CompositionRoot& operator=(const CompositionRoot&) = delete;

  const std::string& Tag() const override { return tag; }

  // Refused, with a warning, for what can't be a parent.
  void SetDependency(CompositionRoot* dependencyRoot);

  // From now on the container is empty and stays so.
  void Dispose();
  bool Disposed() const { return disposed; }

 protected:
  void Store(std::type_index type, Entry entry) override;
  void* Find(std::type_index type) const override;

 private:
  bool IsBelow(const CompositionRoot& other) const;
  void Leave();

  std::string tag;
  CompositionRoot* dependency = nullptr;
  std::vector<CompositionRoot*> childs;
  std::unordered_map<std::type_index, Entry> objectByType;
  bool disposed = false;
};

}  // namespace Quenvale::GameCore
