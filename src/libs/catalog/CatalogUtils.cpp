#include "libs/catalog/CatalogUtils.h"

#include "application/Application.h"
#include "data/Assets.h"
#include "pictures/Sprite.h"
#include "sound/SoundName.h"

namespace Quenvale::GameCore {

Engine::Task<bool> CatalogUtils::AssetExists(std::string key) {
  if (key.empty()) co_return false;
  co_return Engine::The<Engine::Pictures>().Exists(key) ||
      Engine::AssetExists("templates/" + key + ".json") || Engine::AssetExists("scenes/" + key + ".json") ||
      Engine::SoundExists(key) || Engine::AssetExists("settings/" + key + ".json");
}

}  // namespace Quenvale::GameCore
