#include "navigation/bundles/BundleConfiguration.h"

#include <algorithm>
#include <ranges>
#include <stdexcept>

#include "text/Unicode.h"

namespace Quenvale::Bundler {
namespace {

const Engine::SettingsType<BundleConfiguration> bundleConfigurationType;

}  // namespace

BundleInfo& BundleConfiguration::operator[](std::int32_t id) const {
  if (const auto found = TryGetBundle(id)) return *found;
  throw std::out_of_range("There is no bundle with the id " + std::to_string(id));
}

BundleInfoRef BundleConfiguration::TryGetBundle(std::int32_t id) const {
  for (const auto& info : std::views::reverse(allBundleInfo)) {
    if (info->Id() == id) return info;
  }
  return nullptr;
}

BundleInfoRef BundleConfiguration::TryGetBundle(const std::string& name) const {
  for (const auto& info : allBundleInfo) {
    if (Engine::EqualsIgnoringCase(info->Name(), name)) return info;
  }
  return nullptr;
}

void BundleConfiguration::ApplyPatch(const Engine::Json& node) {
  for (const Engine::Json& element : node["data"].Items()) {
    const auto patch = std::make_shared<BundleInfo>(element);
    if (patch->Id() < 1) continue;
    const auto known = std::ranges::find(allBundleInfo, patch->Id(), &BundleInfo::Id);
    if (known == allBundleInfo.end()) {
      allBundleInfo.push_back(patch);
    } else {
      (*known)->ApplyPatch(*patch);
    }
  }
}

}  // namespace Quenvale::Bundler
