#pragma once

#include <string>

#include "data/Fields.h"
#include "libs/catalog/CatalogSprite.h"

namespace Quenvale::GameCore {

// The picture at an address. Documents contain only the address.
class CatalogNamedSprite : public CatalogSprite {
 public:
  CatalogNamedSprite() = default;
  explicit CatalogNamedSprite(std::string address) : address(std::move(address)) {}

  const std::string& Address() const { return address; }

  Engine::Task<bool> Exists() const override;
  std::shared_ptr<CatalogSprite> TransientInstance() override;

  friend void DescribeValue(Engine::Field& field, CatalogNamedSprite& value);

 protected:
  Engine::Task<Engine::SpriteHandle> DoLoad() override;
  void DoRelease() override { sprite.reset(); }

 private:
  std::string address;
  std::shared_ptr<Engine::SpriteHandle> sprite;  // shared with a load that is under way
};

// Single pictures and those in atlases all have addresses, so these types are the same.
using CatalogSingleSprite = CatalogNamedSprite;
using CatalogReferenceSprite = CatalogNamedSprite;
using CatalogAtlasSprite = CatalogNamedSprite;

}  // namespace Quenvale::GameCore
