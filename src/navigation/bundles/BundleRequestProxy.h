#pragma once

#include <utility>
#include <vector>

#include "frame/Wait.h"
#include "navigation/bundles/BundleAsset.h"

namespace Quenvale::Bundler {

// Assets that are being loaded; tasks can await them. Without assets, it is done at once.
class BundleRequestProxy {
 public:
  BundleRequestProxy() = default;
  // Begins to read the assets' pictures.
  explicit BundleRequestProxy(std::vector<BundleAsset> assets);

  bool IsDone() const;
  const std::vector<BundleAsset>& AllAssets() const { return assets; }
  BundleAsset Asset() const { return assets.empty() ? BundleAsset() : assets.front(); }

  Engine::Wait operator co_await() const {
    return Engine::Until([request = *this] { return request.IsDone(); });
  }

 private:
  std::vector<BundleAsset> assets;
};

}  // namespace Quenvale::Bundler
