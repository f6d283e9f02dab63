#pragma once

#include "core/features/GCConfig.h"

namespace Quenvale::GameCore::Features::SplitTesting {

// For a feature that fetches its configuration from outside. No program has one yet.
struct SplitTestingFeatureConfig final : FeatureConfig {};

}  // namespace Quenvale::GameCore::Features::SplitTesting
