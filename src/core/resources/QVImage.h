#pragma once

#include <string>

#include "pictures/SpriteHandle.h"
#include "scene/Component.h"
#include "widgets/Image.h"

namespace Quenvale::GameCore {

// Stores where the picture of Image() comes from, but doesn't set it.
class QVImage final : public Engine::Component {
 public:
  std::string folderName;
  std::string spriteName;
  Engine::SpriteHandle sprite;

  // The image on the same object; throws if there is none.
  Engine::Image& Image();

  void Describe(Engine::Fields& field) override;

 private:
  Engine::Ref<Engine::Image> image;  // null until the first call of Image()
};

}  // namespace Quenvale::GameCore
