#pragma once

#include <cstdint>
#include <utility>
#include <vector>

#include "application/Log.h"
#include "navigation/bundles/BundleLoadInfo.h"

namespace Quenvale::Bundler {

// `counter` is the number of the bundle's users.
struct BundleUsingInfo {
  BundleInfoRef bundleInfo;
  BundleProxyRef bundle;  // null until it is loaded
  std::int32_t counter = 0;
  std::vector<BundleLoadCallback> requesters;

  bool Loaded() const { return bundle != nullptr; }

  // Calls each waiting callback once. A callback may load bundles itself.
  void InvokeAndClean() {
    const BundleLoadInfo answer{bundle, bundleInfo};
    for (const auto& requester : std::exchange(requesters, {})) {
      Engine::Guarded("answer of a bundle", [&] { requester(answer); });
    }
  }
};

}  // namespace Quenvale::Bundler
