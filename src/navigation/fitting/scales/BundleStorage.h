#pragma once

#include <vector>

#include "data/Settings.h"
#include "navigation/bundles/BundleInfo.h"
#include "navigation/fitting/scales/Scale.h"

namespace Quenvale::Resolutor {

// The same pictures in several scales, each in its own bundle.
class BundleStorage final : public Engine::SettingsObject {
 public:
  // The first bundle if there is none for this scale; null if there are no bundles at all.
  Bundler::BundleInfoRef GetBundleInfoForScale(Scale scale) const;

  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, items); }

 private:
  struct StorageItem {
    Scale scale = Scale::Undefined;
    Bundler::BundleInfoRef info;

    void Describe(Engine::Fields& field);
  };

  std::vector<StorageItem> items;
};

}  // namespace Quenvale::Resolutor
