#pragma once

#include <stdexcept>
#include <string>
#include <utility>

#include "data/Assets.h"
#include "data/Settings.h"
#include "libs/catalog/BaseCatalogAsset.h"

namespace Quenvale::GameCore {

// A settings document that is read on demand. It is read only once, and all users share it.
template <class T>
class CatalogSettingsAsset final : public BaseCatalogAsset<T*> {
 public:
  using BaseCatalogAsset<T*>::BaseCatalogAsset;

  friend void DescribeValue(Engine::Field& field, CatalogSettingsAsset& value) {
    std::string name = value.AssetGUID();
    DescribeValue(field, name);
    value.SetAddress(name);
    if (!field.IsReading() || !field.Context().IsStrict() || name.empty()) return;
    if (!Engine::AssetExists("settings/" + name + ".json")) {
      field.AddProblem("there are no settings \"" + name + "\"");
    }
  }

 protected:
  Engine::Task<T*> CreateOperationHandle() override { return Load(this->AssetGUID()); }

 private:
  static Engine::Task<T*> Load(std::string name) {
    T* settings = dynamic_cast<T*>(&Engine::GetSettings(name));
    if (!settings) throw std::runtime_error('"' + name + "\" is no " + Engine::ReadableName(typeid(T)));
    co_return settings;
  }
};

}  // namespace Quenvale::GameCore
