#pragma once

#include <cstdint>
#include <utility>
#include <vector>

#include "application/Log.h"
#include "navigation/bundles/BundleLoadInfo.h"

namespace Quenvale::Bundler {

// Who uses a bundle, and who still waits for it.
struct BundleUsingInfo {
  BundleInfoRef bundleInfo;
  BundleProxyRef bundle;  // none until it is loaded
  std::int32_t counter = 0;
  std::vector<BundleLoadCallback> requesters;

  bool Loaded() const { return bundle != nullptr; }

  // Each is called once. It may ask for bundles itself.
  void InvokeAndClean() {
    const BundleLoadInfo answer{bundle, bundleInfo};
    for (const auto& requester : std::exchange(requesters, {})) {
      Engine::Guarded("answer of a bundle", [&] { requester(answer); });
    }
  }
};

}  // namespace Quenvale::Bundler
