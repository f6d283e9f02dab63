#pragma once

#include <functional>
#include <memory>

#include "navigation/bundles/BundleInfo.h"
#include "navigation/bundles/IBundleProxy.h"

namespace Quenvale::Bundler {

// How the loading of a bundle ended.
struct BundleLoadInfo {
  BundleProxyRef bundle;  // null after a failure
  BundleInfoRef info;

  bool Success() const { return bundle != nullptr; }
};
using BundleLoadCallback = std::function<void(const BundleLoadInfo&)>;

template <class T>
struct AssetLoadInfo {
  std::shared_ptr<const T> asset;
  BundleProxyRef bundle;

  bool Success() const { return asset != nullptr; }
};

}  // namespace Quenvale::Bundler
