#pragma once

#include <string>

#include "pictures/SpriteHandle.h"
#include "scene/Component.h"
#include "widgets/Image.h"

namespace Quenvale::GameCore {

// Notes beside an image where its picture comes from.
class QVImage final : public Engine::Component {
 public:
  std::string folderName;
  std::string spriteName;
  Engine::SpriteHandle sprite;

  // The image on the same object; throws if there is none.
  Engine::Image& Image();

  void Describe(Engine::Fields& field) override;

 private:
  Engine::Ref<Engine::Image> image;  // from the first use on
};

}  // namespace Quenvale::GameCore
