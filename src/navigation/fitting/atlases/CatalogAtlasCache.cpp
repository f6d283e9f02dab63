#include "navigation/fitting/atlases/CatalogAtlasCache.h"

#include <stdexcept>

#include "navigation/fitting/atlases/UICache.h"
#include "scene/ComponentType.h"

namespace Quenvale::GameCore::Scaling {
namespace {

// Created before the components that take the atlas.
const Engine::ComponentType<CoreCache> coreCacheType(-150);

}  // namespace

void CatalogAtlasCache::Describe(Engine::Fields& field) {
  ResourceCache::Describe(field);
  ENGINE_FIELDS(field, pathTemplate);
}

Resolutor::IScaleSelector& CatalogAtlasCache::Selector() const {
  return *UICache::TakeSelector(Key());
}

void CatalogAtlasCache::OnCreated() {
  atlas = std::make_shared<Resolutor::CatalogAtlas>(pathTemplate);
  UICache::Instance().RegisterAtlas(Key(), atlas);
  ResourceCache::OnCreated();
}

Engine::Task<> CatalogAtlasCache::InitializeAsync() {
  Selector().DetectScale(false);
  SetState(CacheState::Initialized);
  co_return;
}

Engine::Task<> CatalogAtlasCache::LoadResourcesFromBundle(Bundler::BundleProxyRef) {
  throw std::logic_error("The \"" + Key() + "\" atlas takes no pictures from bundles");
}

void CatalogAtlasCache::OnDestroyed() {
  UICache::Instance().UnregisterAtlas(Key());
  if (atlas) atlas->Dispose();
}

}  // namespace Quenvale::GameCore::Scaling
