#include "navigation/fitting/atlases/UICache.h"

#include "application/Application.h"

namespace Quenvale::GameCore::Scaling {
namespace {

template <class T>
T Find(const std::unordered_map<std::string, T>& table, const std::string& key) {
  const auto found = table.find(key);
  return found == table.end() ? T() : found->second;
}

}  // namespace

UICache& UICache::Instance() {
  return Engine::The<UICache>();
}

void UICache::RegisterAtlas(const std::string& key, std::shared_ptr<Resolutor::Atlas> atlas) {
  atlasByKey[key] = std::move(atlas);
}

void UICache::UnregisterAtlas(const std::string& key) {
  atlasByKey.erase(key);
}

std::shared_ptr<Resolutor::Atlas> UICache::TakeAtlas(const std::string& key) {
  return Find(Instance().atlasByKey, key);
}

void UICache::RegisterSelector(const std::string& key, Engine::Ref<Resolutor::IScaleSelector> selector) {
  selectorByKey[key] = std::move(selector);
}

void UICache::UnregisterSelector(const std::string& key) {
  selectorByKey.erase(key);
}

Engine::Ref<Resolutor::IScaleSelector> UICache::TakeSelector(const std::string& key) {
  return Find(Instance().selectorByKey, key);
}

}  // namespace Quenvale::GameCore::Scaling
