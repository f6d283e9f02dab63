#pragma once

#include <concepts>
#include <string>
#include <utility>

#include "frame/Task.h"
#include "libs/catalog/ICatalogAsset.h"

// Pictures, sounds, templates, scenes and settings that are loaded on demand, by their addresses:
// "icons/lock".
namespace Quenvale::GameCore::CatalogUtils {

Engine::Task<bool> AssetExists(std::string key);

// Replaces `held` and disposes of the old asset. If both have the same address, `held` stays as it is.
template <std::derived_from<ICatalogAsset> T>
void UpdateAsset(T& held, T newAsset) {
  if (held.AssetGUID() == newAsset.AssetGUID()) return;
  held.Dispose();
  held = std::move(newAsset);
}

}  // namespace Quenvale::GameCore::CatalogUtils
