#pragma once

#include "libs/catalog/CatalogAudioAsset.h"
#include "libs/catalog/CatalogObjectAsset.h"
#include "libs/catalog/CatalogSceneAsset.h"
#include "libs/catalog/CatalogSettingsAsset.h"
#include "libs/catalog/CatalogSpriteAsset.h"
#include "libs/catalog/CatalogUtils.h"
#include "libs/catalog/ComponentCatalogReference.h"
#include "tools/models/Models.h"

namespace ToolsCollection {

using Quenvale::GameCore::BaseCatalogAsset;
using Quenvale::GameCore::CatalogAudioAsset;
using Quenvale::GameCore::CatalogObjectAsset;
using Quenvale::GameCore::CatalogSceneAsset;
using Quenvale::GameCore::CatalogSpriteAsset;
using Quenvale::GameCore::ComponentCatalogReference;
using Quenvale::GameCore::ICatalogAsset;
namespace CatalogUtils = Quenvale::GameCore::CatalogUtils;

using BaseCatalogSpriteAsset = BaseCatalogAsset<Engine::SpriteHandle>;
using CatalogAtlasedSpriteAsset = CatalogSpriteAsset;  // loads sprites of atlases, too
using CatalogConfigAsset = Quenvale::GameCore::CatalogSettingsAsset<ScriptableConfig>;

}  // namespace ToolsCollection
