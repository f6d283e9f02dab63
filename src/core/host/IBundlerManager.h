#pragma once

#include <string>

#include "events/Event.h"

namespace Quenvale::GameCore {

struct BundlerEventArgs {
  bool started = false;
  std::string error;

  bool IsFinished() const { return !started; }
  bool HasError() const { return !error.empty(); }
};

// Fetches packed assets, as the host sees it; a component of the boot scene.
class IBundlerManager {
 public:
  virtual ~IBundlerManager() = default;

  Engine::Event<const BundlerEventArgs&> OnCachingStateChanged;

  // Without one there is nothing to prepare.
  virtual bool ConfigurationExists() const = 0;
  // Tells how it goes; after an error it can be called again.
  virtual void PrepareCache() = 0;
};

}  // namespace Quenvale::GameCore
