#pragma once

#include "core/catalogs/SpritePack.h"
#include "scene/Component.h"
#include "widgets/Image.h"

namespace Quenvale::GameCore::Views {

// Shows one of the two sizes of an icon in the image on the same object.
class SpritePackView final : public Engine::Component {
 public:
  // An empty pack clears the image.
  void SetSpritePack(const SpritePack& pack);

  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, bigImage); }

 private:
  bool bigImage = false;
  Engine::Ref<Engine::Image> image;  // null before its first use
};

}  // namespace Quenvale::GameCore::Views
