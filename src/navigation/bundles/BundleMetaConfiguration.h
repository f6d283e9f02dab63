#pragma once

#include <vector>

#include "navigation/bundles/BundleConfiguration.h"

namespace Quenvale::Bundler {

// A game with bundles derives its own class for the BundlerManager.
class BundleMetaConfiguration : public Engine::SettingsObject {
 public:
  virtual std::vector<BundleInfoRef> GenerateAllBundleInfoList() = 0;
  // The bundles to fetch while the game starts.
  virtual std::vector<BundleInfoRef> GenerateBundleInfoToCacheList() = 0;
  virtual void ApplyPatch(const Engine::Json& node) = 0;

 protected:
  static void ApplyPatch(BundleConfiguration& configuration, const Engine::Json& node) {
    configuration.ApplyPatch(node);
  }
};

}  // namespace Quenvale::Bundler
