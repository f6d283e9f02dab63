#pragma once

#include <string>
#include <string_view>

#include "core/features/Feature.h"
#include "core/features/GCConfig.h"

namespace Quenvale::GameCore::Features::VORNFiles {

// Each parameter file has a copy among the assets, so that everything works without a server.
struct VORNFilesFeatureConfig final : FeatureConfig {
  // The text of "parameters/NAME.json"; empty when there is none.
  std::string AssetByName(const std::string& name) const;
};

// Gives every feature the text of its parameter file.
class VORNFilesFeature final : public Feature {
 public:
  explicit VORNFilesFeature(const VORNFilesFeatureConfig& config);

  // By a file name such as "core_defaults.json". Empty when there is no such file.
  std::string TextByName(std::string_view name) const;

 protected:
  Engine::Task<> InitProcess(FeaturesInitOptions initOptions, IFeatureStorage& featureStorage) override;

 private:
  const VORNFilesFeatureConfig& config;
};

struct VORNFilesFeatureExtensions {
  static VORNFilesFeature* VORNFiles(const IFeatureStorage& storage) {
    return storage.FindFeature<VORNFilesFeature>();
  }
};

}  // namespace Quenvale::GameCore::Features::VORNFiles
