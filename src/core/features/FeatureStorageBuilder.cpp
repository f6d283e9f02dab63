#include "core/features/FeatureStorageBuilder.h"

#include "core/features/FeatureBuilder.h"

namespace Quenvale::GameCore {

std::unique_ptr<FeatureStorage> FeatureStorageBuilder::Build() const {
  if (!config) throw NoGameCoreConfigException("Set the GCSettings to GCBehaviour object.");

  std::vector<std::unique_ptr<Feature>> features;
  for (const FeatureBuilder* builder : FeatureBuilder::All()) {
    if (auto feature = builder->build(*config, appEvents)) features.push_back(std::move(feature));
  }
  return std::make_unique<FeatureStorage>(std::move(features));
}

}  // namespace Quenvale::GameCore
