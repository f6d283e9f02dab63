#pragma once

#include <memory>
#include <string>

#include "frame/Task.h"
#include "navigation/fitting/atlases/Atlas.h"
#include "widgets/Image.h"

namespace Quenvale::GameCore::Views {

// Gives an image pictures of the atlas "core", each as soon as it is loaded. Of several, the last one counts,
// whichever comes first.
class AtlasImage {
 public:
  AtlasImage() = default;
  explicit AtlasImage(Engine::Ref<Engine::Image> image);

  const Engine::Ref<Engine::Image>& Image() const { return image; }
  // Without a name, the picture that the image has of its own. Done when it is shown, or not wanted any more.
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
