#include "backend/VORNFilesFeature.h"

#include <filesystem>

#include "core/features/FeatureBuilder.h"
#include "core/results/DelegateUtils.h"
#include "data/Assets.h"

namespace Quenvale::GameCore::Features::VORNFiles {
namespace {

const FeatureBuilder builder(FeatureDependencyType::VORNFiles, [](const GCConfig& config, IAppEvents&) {
  return BuildWhenEnabled<VORNFilesFeature, VORNFilesFeatureConfig>(config, "vornFiles");
});

}  // namespace

std::string VORNFilesFeatureConfig::AssetByName(const std::string& name) const {
  const std::string asset = "parameters/" + name + ".json";
  return Engine::AssetExists(asset) ? Engine::ReadAsset(asset) : std::string();
}

VORNFilesFeature::VORNFilesFeature(const VORNFilesFeatureConfig& config)
    : Feature(FeatureDependencyType::VORNFiles, "VORNFiles Feature"), config(config) {}

Engine::Task<> VORNFilesFeature::InitProcess(FeaturesInitOptions, IFeatureStorage&) {
  co_return;
}

std::string VORNFilesFeature::TextByName(std::string_view name) const {
  return config.AssetByName(std::filesystem::path(name).stem().string());
}

}  // namespace Quenvale::GameCore::Features::VORNFiles
