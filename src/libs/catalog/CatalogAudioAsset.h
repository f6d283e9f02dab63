#pragma once

#include <string>

#include "data/Fields.h"
#include "libs/catalog/BaseCatalogAsset.h"

namespace Quenvale::GameCore {

// A sound. Loading returns its name, by which Engine::Sound can then play it without delay.
class CatalogAudioAsset final : public BaseCatalogAsset<std::string> {
 public:
  using BaseCatalogAsset::BaseCatalogAsset;

  friend void DescribeValue(Engine::Field& field, CatalogAudioAsset& value);

 protected:
  Engine::Task<std::string> CreateOperationHandle() override { return Load(AssetGUID()); }

 private:
  static Engine::Task<std::string> Load(std::string name);
};

}  // namespace Quenvale::GameCore
