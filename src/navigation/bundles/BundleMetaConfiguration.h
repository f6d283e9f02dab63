#pragma once

#include <vector>

#include "navigation/bundles/BundleConfiguration.h"

namespace Quenvale::Bundler {

// What the bundle manager knows of a game's bundles. Each game that has some derives its own kind.
class BundleMetaConfiguration : public Engine::SettingsObject {
 public:
  virtual std::vector<BundleInfoRef> GenerateAllBundleInfoList() = 0;
  // Those to be fetched while the game starts.
  virtual std::vector<BundleInfoRef> GenerateBundleInfoToCacheList() = 0;
  virtual void ApplyPatch(const Engine::Json& node) = 0;

 protected:
  static void ApplyPatch(BundleConfiguration& configuration, const Engine::Json& node) {
    configuration.ApplyPatch(node);
  }
};

}  // namespace Quenvale::Bundler
