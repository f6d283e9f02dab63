#include "navigation/fitting/atlases/BaseAtlasCache.h"

#include "core/results/Logger.h"
#include "navigation/fitting/atlases/UICache.h"
#include "scene/ComponentType.h"
#include "text/Format.h"
#include "text/Unicode.h"

namespace Quenvale::GameCore::Scaling {
namespace {

// Created before the components that take the atlas.
const Engine::ComponentType<GameCache> gameCacheType(-150);

}  // namespace

void BaseAtlasCache::Describe(Engine::Fields& field) {
  ResourceCache::Describe(field);
  ENGINE_FIELDS(field, atlasPathTemplate);
}

Resolutor::IScaleSelector& BaseAtlasCache::Selector() const {
  return *UICache::TakeSelector(Key());
}

void BaseAtlasCache::OnCreated() {
  atlas = std::make_shared<Resolutor::EditableAtlas>();
  UICache::Instance().RegisterAtlas(Key(), atlas);
  ResourceCache::OnCreated();
}

Engine::Task<> BaseAtlasCache::LoadResourcesFromBundle(Bundler::BundleProxyRef bundle) {
  atlasPath = Engine::Format(atlasPathTemplate, Resolutor::ScaleUtils::FolderName(GraphicScale()));
  for (const std::string& name : bundle->GetAllAssetNames()) {
    if (!IsAtlasAsset(name)) {
      Logger::Warning("ResourceCache", "Undefined asset with name '" + name + "' in ResourceCache");
      continue;
    }
    const auto loading = bundle->LoadAssetWithSubAssetsAsync<Engine::Sprite>(name);
    co_await loading;
    atlas->AddSprites(loading.AllAssets());
  }
}

bool BaseAtlasCache::IsAtlasAsset(const std::string& assetName) const {
  return Engine::StartsWithIgnoringCase(assetName, atlasPath);
}

void BaseAtlasCache::OnDestroyed() {
  UICache::Instance().UnregisterAtlas(Key());
}

}  // namespace Quenvale::GameCore::Scaling
