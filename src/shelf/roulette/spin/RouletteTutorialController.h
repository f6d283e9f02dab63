#pragma once

#include "scene/Component.h"
#include "ui/widgets/CatalogSpriteView.h"

namespace Quenvale::GameCore::Features::Roulette {

// A hand that shows a new player where to press.
class RouletteTutorialController final : public Engine::Component {
 public:
  void StartAnimation();
  void StopAnimation();

  void Describe(Engine::Fields& field) override {
    ENGINE_FIELDS(field, pointerImage, startDelay, delay, speed, scale);
  }

 protected:
  void OnCreated() override;

 private:
  Engine::Ref<Views::CatalogSpriteView> pointerImage;
  float startDelay = 0.3f;
  float delay = 1;     // before each press
  float speed = 0.5f;  // seconds to press, and again to let go
  float scale = 0.9f;  // of the pressed hand
  bool loop = false;
};

}  // namespace Quenvale::GameCore::Features::Roulette
