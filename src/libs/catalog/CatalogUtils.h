#pragma once

#include <string>

#include "frame/Task.h"

// Pictures, sounds, templates and scenes that are loaded on demand, by their addresses: "icons/lock".
namespace Quenvale::GameCore::CatalogUtils {

Engine::Task<bool> AssetExists(std::string key);

}  // namespace Quenvale::GameCore::CatalogUtils
