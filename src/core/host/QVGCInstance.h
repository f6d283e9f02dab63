#pragma once

#include <memory>
#include <vector>

#include "core/catalogs/ApplicationSettings.h"
#include "core/features/FeatureStorage.h"
#include "core/host/AppEventListeners.h"
#include "core/host/GCBehaviour.h"

namespace Quenvale::GameCore {

// The state behind QVGC. Tests put their own features here.
struct QVGCInstance {
  AppEventListeners appEvents;  // outlives the features that listen
  std::unique_ptr<FeatureStorage> features;
  std::vector<std::unique_ptr<FeatureStorage>> disposedFeatures;  // of earlier hosts: objects may use them
  bool isDisposed = false;                                        // the next host may replace the features
  Engine::Ref<GCBehaviour> behaviour;
  ApplicationSettings appSettings;
};

}  // namespace Quenvale::GameCore
