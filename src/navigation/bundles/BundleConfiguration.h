#pragma once

#include <vector>

#include "data/Settings.h"
#include "navigation/bundles/BundleInfo.h"

namespace Quenvale::Bundler {

// A catalogue of bundles that servers can patch.
class BundleConfiguration final : public Engine::SettingsObject {
 public:
  const std::vector<BundleInfoRef>& AllBundleInfo() const { return allBundleInfo; }

  // The last bundle with this id. If there is none, the operator throws.
  BundleInfo& operator[](std::int32_t id) const;
  BundleInfoRef TryGetBundle(std::int32_t id) const;
  // The first bundle with this name, ignoring case.
  BundleInfoRef TryGetBundle(const std::string& name) const;

  // Takes {"data": [records]}. A record replaces the bundle with its id, or is added; ids below 1 are
  // ignored.
  void ApplyPatch(const Engine::Json& node);

  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, allBundleInfo); }

 private:
  std::vector<BundleInfoRef> allBundleInfo;
};

}  // namespace Quenvale::Bundler
