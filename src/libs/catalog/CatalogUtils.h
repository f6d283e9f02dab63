#pragma once

#include <string>

#include "frame/Task.h"

// The assets that are loaded on demand, by their addresses: "icons/lock" for a picture, a template or a
// scene.
namespace Quenvale::GameCore::CatalogUtils {

Engine::Task<bool> AssetExists(std::string key);

}  // namespace Quenvale::GameCore::CatalogUtils
