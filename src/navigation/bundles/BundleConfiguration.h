#pragma once

#include <vector>

#include "data/Settings.h"
#include "navigation/bundles/BundleInfo.h"

namespace Quenvale::Bundler {

// A catalogue of bundles that servers can patch.
class BundleConfiguration final : public Engine::SettingsObject {
 public:
  const std::vector<BundleInfoRef>& AllBundleInfo() const { return allBundleInfo; }

  // Throws if there is none; of several with the same id, the last one counts.
  BundleInfo& operator[](std::int32_t id) const;
  BundleInfoRef TryGetBundle(std::int32_t id) const;
  // The first with the name, in whatever case.
  BundleInfoRef TryGetBundle(const std::string& name) const;

  // {"data": [records]}: a known id replaces what the entry says, a new one is added.
  void ApplyPatch(const Engine::Json& node);

  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, allBundleInfo); }

 private:
  std::vector<BundleInfoRef> allBundleInfo;
};

}  // namespace Quenvale::Bundler
