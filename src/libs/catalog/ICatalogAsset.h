#pragma once

#include <string>

namespace Quenvale::GameCore {

// A reference to an asset of any kind that is loaded on demand.
class ICatalogAsset {
 public:
  virtual ~ICatalogAsset() = default;
  virtual const std::string& AssetGUID() const = 0;
  virtual void Dispose() = 0;
};

}  // namespace Quenvale::GameCore
