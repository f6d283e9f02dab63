#include "tools/services/ConfigsProvider.h"

#include <stdexcept>

#include "tools/services/ContextDebug.h"

namespace ToolsCollection {
namespace {

const Engine::SettingsType<ConfigsProviderConfig> configsProviderConfigType;
const Engine::SettingsType<ConfigsProviderInstaller> configsProviderInstallerType;

}  // namespace

Engine::Task<bool> ConfigsProvider::Init() {
  if (!config) throw std::runtime_error("ConfigsProvider has no configuration");
  for (CatalogConfigAsset asset : config->GetConfigAssets()) {
    const ScriptableConfig* loaded = co_await asset.LoadAsync();
    assets.push_back(asset);
    if (!loaded) throw std::runtime_error("ConfigsProviderConfig has an entry that names nothing");
    if (!configs.emplace(typeid(*loaded), loaded).second) {
      throw std::runtime_error("ConfigsProviderConfig names two " + SimpleName(typeid(*loaded)));
    }
  }
  co_return true;
}

void ConfigsProvider::Dispose() {
  for (CatalogConfigAsset& asset : assets) asset.Dispose();
}

const ScriptableConfig* ConfigsProvider::FindConfig(std::type_index type) const {
  const auto found = configs.find(type);
  if (found != configs.end()) return found->second;
  ContextDebug::ErrorMsg(*this, "Конгфиг <b>" + SimpleName(type) + "</b> не найден!");
  return nullptr;
}

}  // namespace ToolsCollection
