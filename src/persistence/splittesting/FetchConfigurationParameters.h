#pragma once

#include <cstdint>

#include "core/results/Callbacks.h"

namespace Quenvale::GameCore::Features::SplitTesting {

// How the remote configuration is fetched.
struct FetchConfigurationParameters {
  std::int64_t CacheExpiration = 0;
  bool RetryOnExperimentChange = false;
  Block<> SuccessHandler;
  FailBlock FailHandler;
};

}  // namespace Quenvale::GameCore::Features::SplitTesting
