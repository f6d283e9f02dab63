#pragma once

#include <cstdint>
#include <string>

#include "data/Names.h"

namespace Quenvale::GameCore {

enum class CacheState : std::int32_t {
  InitializeFailed = -1,
  NotInitiated = 0,
  Initialising = 1,
  Initialized = 2
};
ENGINE_NAMES(CacheState, InitializeFailed, NotInitiated, Initialising, Initialized)

// Loads pictures before any feature starts. Implemented by components of the boot scene.
class IResourceCache {
 public:
  virtual ~IResourceCache() = default;
  virtual CacheState State() const = 0;
  // Can be called again after a failure.
  virtual void Initialize() = 0;
  virtual const std::string& ErrorMessage() const = 0;  // of the last failure
};

}  // namespace Quenvale::GameCore
