#pragma once

#include "core/results/Callbacks.h"
#include "pictures/SpriteHandle.h"
#include "scene/Component.h"
#include "widgets/Button.h"
#include "widgets/Image.h"

namespace Quenvale::GameCore::CountrySelection {

// One flag of the strip, which is used for one country after another.
class FlagController final : public Engine::Component {
 public:
  void SetData(int newIndex, Engine::SpriteHandle flag, Block<int> newOnClick);
  void SetOpacity(float opacity) { image->SetAlpha(opacity); }

  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, image, button); }

 protected:
  void OnCreated() override;

 private:
  Engine::Ref<Engine::Image> image;
  Engine::Ref<Engine::Button> button;
  int countryIndex = 0;
  Block<int> onClick;
};

}  // namespace Quenvale::GameCore::CountrySelection
