#pragma once

#include "canvas/CanvasGroup.h"
#include "scene/Component.h"
#include "scene/SceneObject.h"

namespace Quenvale::GameCore::Views {

// A loader that hops again and again, while a glare runs across it. It fades with the CanvasGroup on its
// object.
class LoaderAnimator final : public Engine::Component {
 public:
  // With `force`, there is no fading.
  void Show(bool force);
  void Hide(bool force);

  void Describe(Engine::Fields& field) override;

 protected:
  void OnStart() override;
  void OnEnabled() override;
  void OnDisabled() override;

 private:
  void Animate();

  Engine::Ref<Engine::SceneObject> glareRect;
  float glareOffsetX = 43;
  float containerOffsetY = -2;  // below 0: upwards
  Engine::Vector2 glareAnchoredPos;
  Engine::Vector2 containerAnchoredPos;
};

}  // namespace Quenvale::GameCore::Views
