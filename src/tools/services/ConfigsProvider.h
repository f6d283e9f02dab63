#pragma once

#include <concepts>
#include <typeindex>
#include <unordered_map>
#include <vector>

#include "tools/services/Installer.h"

namespace ToolsCollection {

class IConfigsProvider {
 public:
  virtual ~IConfigsProvider() = default;

  // Null, with an error in the log, without a configuration of exactly this type.
  template <std::derived_from<ScriptableConfig> T>
  const T* GetConfig() const {
    return static_cast<const T*>(FindConfig(typeid(T)));
  }

 protected:
  virtual const ScriptableConfig* FindConfig(std::type_index type) const = 0;
};

class ConfigsProviderConfig final : public ScriptableConfig {
 public:
  const std::vector<CatalogConfigAsset>& GetConfigAssets() const { return configs; }

  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, configs); }

 private:
  std::vector<CatalogConfigAsset> configs;
};

class ConfigsProvider final : public Provider, public Implements<IConfigsProvider> {
 public:
  explicit ConfigsProvider(const ConfigsProviderConfig* config) : config(config) {}

  // Throws if a configuration can't be loaded, or if two have the same type. Earlier ones stay available.
  Engine::Task<bool> Init() override;
  void Dispose() override;

 protected:
  const ScriptableConfig* FindConfig(std::type_index type) const override;

 private:
  const ConfigsProviderConfig* config;
  std::vector<CatalogConfigAsset> assets;
  std::unordered_map<std::type_index, const ScriptableConfig*> configs;
};

class ConfigsProviderInstaller final : public ProviderInstaller<ConfigsProvider, ConfigsProviderConfig> {};

}  // namespace ToolsCollection
