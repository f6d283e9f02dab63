/*
 * Looks up the picture bundle for a scale in a list filled from settings.
 */
#include "navigation/fitting/scales/BundleStorage.h"

#include <algorithm>

namespace Quenvale::Resolutor {
namespace {

const Engine::SettingsType<BundleStorage> bundleStorageType;

}  // namespace

void BundleStorage::StorageItem::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, scale, info);
}

Bundler::BundleInfoRef BundleStorage::GetBundleInfoForScale(Scale scale) const {
  if (items.empty()) return nullptr;
  // The fallback is the first item, not the nearest scale: with x2 and x5 stored, asking for x4
  // gives x2. Of duplicates, the first wins.
  const auto found = std::ranges::find(items, scale, &StorageItem::scale);
  return (found == items.end() ? items.front() : *found).info;
}

}  // namespace Quenvale::Resolutor
