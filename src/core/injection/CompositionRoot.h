#pragma once

#include <string>
#include <typeindex>
#include <unordered_map>
#include <utility>
#include <vector>

#include "core/injection/ICompositionRoot.h"

namespace Quenvale::GameCore {

// A container that asks its parent for objects that it lacks.
class CompositionRoot final : public ICompositionRoot {
 public:
  explicit CompositionRoot(std::string tag) : tag(std::move(tag)) {}
  ~CompositionRoot() override { Dispose(); }
  CompositionRoot(const CompositionRoot&) = delete;
  CompositionRoot& operator=(const CompositionRoot&) = delete;

  const std::string& Tag() const override { return tag; }

  // Sets the parent. Only logs a warning if it is null, disposed, or would make a cycle.
  void SetDependency(CompositionRoot* dependencyRoot);

  // Empties the container; nothing can be added any more.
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
