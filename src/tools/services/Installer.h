#pragma once

#include <concepts>
#include <cstdint>
#include <memory>
#include <stdexcept>
#include <utility>

#include "tools/assets/CatalogAssets.h"
#include "tools/models/Models.h"
#include "tools/reflection/Members.h"
#include "tools/services/Provider.h"
#include "tools/services/Service.h"
#include "tools/services/ServiceLocator.h"

namespace ToolsCollection {

// The order of all installers of a class, whatever their documents say. The class lists it in Reflect, and
// registers itself in its .cpp:
//
//   static void Reflect(Tools::Members<ShopInstaller>& member) { member.Is(InstallerOrderAttribute(5)); }
//
//   const Tools::ReflectedType<ShopInstaller> reflected;
class InstallerOrderAttribute final : public Tools::Attribute {
 public:
  explicit InstallerOrderAttribute(std::int32_t order) : order(order) {}
  std::int32_t Order() const { return order; }

 private:
  std::int32_t order;
};

// A settings document that starts a part of the program in three steps: Install creates the part and lets
// others find it, Init prepares it, and PostInit follows the Init of all parts.
//
//   { "RouterServiceInstaller": { "enabled": true, "order": 10, "config": "router" } }
class Installer : public ScriptableEntity {
 public:
  bool Enabled() const { return enabled; }
  std::int32_t Order() const;  // lower comes first

  virtual Engine::Task<bool> Install() = 0;
  virtual Engine::Task<bool> Init() = 0;
  virtual Engine::Task<> PostInit() = 0;
  virtual void Dispose() { config.Dispose(); }

  void Describe(Engine::Fields& field) override;

 protected:
  CatalogConfigAsset& ConfigAsset() { return config; }

 private:
  bool enabled = false;
  std::int32_t order = 0;
  CatalogConfigAsset config;
};

using CatalogInstallerAsset = Quenvale::GameCore::CatalogSettingsAsset<Installer>;

// Creates a T from its configuration, and adds it to the ServiceLocator's "core" root by its interfaces.
template <class T, class TConfig>
class InstallerOf : public Installer {
 public:
  Engine::Task<bool> Install() override {
    const ScriptableConfig* loaded = co_await ConfigAsset().LoadAsync();
    instance = std::make_shared<T>(dynamic_cast<const TConfig*>(loaded));
    ServiceLocator::AddInterfaces(instance);
    co_return true;
  }
  Engine::Task<bool> Init() override { return Instance().Init(); }
  Engine::Task<> PostInit() override { return Instance().PostInit(); }
  // The configuration stays: others may still read it.
  void Dispose() override {
    if (const auto installed = std::exchange(instance, nullptr)) installed->Dispose();
  }

 protected:
  T& Instance() const {
    if (!instance) throw std::logic_error(SimpleName(typeid(*this)) + " has not installed anything");
    return *instance;
  }

 private:
  std::shared_ptr<T> instance;
};

template <std::derived_from<Provider> TProvider, class TConfig>
using ProviderInstaller = InstallerOf<TProvider, TConfig>;

template <class TService, class TConfig>
requires std::derived_from<TService, Service<TConfig>>
using ServiceInstaller = InstallerOf<TService, TConfig>;

}  // namespace ToolsCollection
