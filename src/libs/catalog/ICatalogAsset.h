#pragma once

#include <string>

namespace Quenvale::GameCore {

// A reference to something that is loaded on demand, whatever it is.
class ICatalogAsset {
 public:
  virtual ~ICatalogAsset() = default;
  virtual const std::string& AssetGUID() const = 0;
  virtual void Dispose() = 0;
};

}  // namespace Quenvale::GameCore
