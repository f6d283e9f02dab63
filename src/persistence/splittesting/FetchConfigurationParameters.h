#pragma once

#include <cstdint>

#include "core/results/Callbacks.h"

namespace Quenvale::GameCore::Features::SplitTesting {

struct FetchConfigurationParameters {
  std::int64_t CacheExpiration = 0;
  bool RetryOnExperimentChange = false;
  Block<> SuccessHandler;
  FailBlock FailHandler;
};

}  // namespace Quenvale::GameCore::Features::SplitTesting
