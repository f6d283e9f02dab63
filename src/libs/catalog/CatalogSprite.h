#pragma once

#include <memory>
#include <utility>

#include "frame/Task.h"
#include "pictures/SpriteHandle.h"

namespace Quenvale::GameCore {

// A picture that is loaded on demand, from any source. The references in settings and templates are never
// loaded themselves: each view takes a TransientInstance(), loads it once, and disposes of it when the view
// ends.
class CatalogSprite {
 public:
  virtual ~CatalogSprite() = default;

  virtual Engine::Task<bool> Exists() const = 0;
  // Null if there is no such picture.
  Engine::Task<Engine::SpriteHandle> LoadAsync() { return DoLoad(); }
  void Release() {
    if (!std::exchange(released, true)) DoRelease();
  }
  void Dispose() {
    if (!std::exchange(disposed, true)) Release();
  }
  bool Released() const { return released; }
  bool Disposed() const { return disposed; }

  // A new, unloaded reference to the same picture.
  virtual std::shared_ptr<CatalogSprite> TransientInstance() = 0;

 protected:
  virtual Engine::Task<Engine::SpriteHandle> DoLoad() = 0;
  virtual void DoRelease() = 0;

 private:
  bool released = false;
  bool disposed = false;
};

}  // namespace Quenvale::GameCore
