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

// Downloads bundles of assets before the game starts.
class IBundlerManager {
 public:
  virtual ~IBundlerManager() = default;

  Engine::Event<const BundlerEventArgs&> OnCachingStateChanged;

  // Without a configuration, there is nothing to prepare.
  virtual bool ConfigurationExists() const = 0;
  // Reports its start and its end by OnCachingStateChanged. Can be called again after an error.
  virtual void PrepareCache() = 0;
};

}  // namespace Quenvale::GameCore
