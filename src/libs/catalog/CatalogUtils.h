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

// Puts another asset in the place of the one that is held, which is let go. If both have one address, the
// held one stays with what it has loaded.
template <std::derived_from<ICatalogAsset> T>
void UpdateAsset(T& held, T newAsset) {
  if (held.AssetGUID() == newAsset.AssetGUID()) return;
  held.Dispose();
  held = std::move(newAsset);
}

}  // namespace Quenvale::GameCore::CatalogUtils
