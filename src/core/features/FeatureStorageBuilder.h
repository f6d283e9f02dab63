#pragma once

#include <memory>
#include <stdexcept>

#include "core/features/FeatureStorage.h"

namespace Quenvale::GameCore {

class GCConfig;
class IAppEvents;

class NoGameCoreConfigException : public std::runtime_error {
 public:
  using std::runtime_error::runtime_error;
};

// Makes the registry of all features that the settings enable.
class FeatureStorageBuilder {
 public:
  FeatureStorageBuilder(const GCConfig* config, IAppEvents& appEvents)
      : config(config), appEvents(appEvents) {}

  std::unique_ptr<FeatureStorage> Build() const;  // throws without settings

 private:
  const GCConfig* config;
  IAppEvents& appEvents;
};

}  // namespace Quenvale::GameCore
