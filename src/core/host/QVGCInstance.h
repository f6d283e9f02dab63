#pragma once

#include <memory>
#include <vector>

#include "core/catalogs/ApplicationSettings.h"
#include "core/features/FeatureStorage.h"
#include "core/host/AppEventListeners.h"
#include "core/host/GCBehaviour.h"

namespace Quenvale::GameCore {

// The state behind QVGC. It exists once there are features; tests put their own here.
struct QVGCInstance {
  AppEventListeners appEvents;  // outlives the features that listen
  std::unique_ptr<FeatureStorage> features;
  std::vector<std::unique_ptr<FeatureStorage>> disposedFeatures;  // of earlier hosts, whose objects hold them
  bool isDisposed = false;                                        // the next host may build its own
  Engine::Ref<GCBehaviour> behaviour;
  ApplicationSettings appSettings;
};

}  // namespace Quenvale::GameCore
