#pragma once

#include <memory>
#include <string>

#include "navigation/fitting/atlases/Atlas.h"
#include "scene/Component.h"
#include "widgets/Image.h"

namespace Quenvale::GameCore::Scaling {

// Gives the image on its object a picture from an atlas, then destroys itself.
class ImageScaler final : public Engine::Component {
 public:
  void SetKey(std::string newKey) { key = std::move(newKey); }

  void Describe(Engine::Fields& field) override;

 protected:
  void OnStart() override;

 private:
  Engine::Task<> Fill(std::shared_ptr<Resolutor::Atlas> atlas, Engine::Ref<Engine::Image> image);

  std::string key;  // of the atlas
  std::string spriteName;
};

}  // namespace Quenvale::GameCore::Scaling
