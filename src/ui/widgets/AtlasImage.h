#pragma once

#include <memory>
#include <string>

#include "frame/Task.h"
#include "navigation/fitting/atlases/Atlas.h"
#include "widgets/Image.h"

namespace Quenvale::GameCore::Views {

// Shows pictures of the atlas "core" in an image. The last call of Show counts, even if an earlier picture
// arrives later.
class AtlasImage {
 public:
  AtlasImage() = default;
  explicit AtlasImage(Engine::Ref<Engine::Image> image);

  const Engine::Ref<Engine::Image>& Image() const { return image; }
  // Without a name, it shows the image's original picture. The task ends when the picture is loaded.
  Engine::Task<> Show(std::string name);

 private:
  struct Wish {};

  static Engine::Task<> ShowOn(Engine::Ref<Engine::Image> image, Engine::SpriteHandle sprite,
                               std::shared_ptr<Resolutor::Atlas> atlas, std::string name,
                               std::weak_ptr<Wish> wish);

  Engine::Ref<Engine::Image> image;
  Engine::SpriteHandle own;
  std::shared_ptr<Resolutor::Atlas> atlas;
  std::shared_ptr<Wish> latest;
};

}  // namespace Quenvale::GameCore::Views
