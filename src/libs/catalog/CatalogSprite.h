#pragma once

#include <memory>
#include <utility>

#include "frame/Task.h"
#include "pictures/SpriteHandle.h"

namespace Quenvale::GameCore {

// A picture that is loaded when somebody needs it, wherever it comes from. The references in settings and
// templates are never loaded themselves: each user takes a transient instance, loads it, and disposes of it
// with its view. An instance serves for one load.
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
