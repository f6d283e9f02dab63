#pragma once

#include "canvas/CanvasGroup.h"
#include "scene/Component.h"
#include "scene/SceneObject.h"

namespace Quenvale::GameCore::Views {

// A loader that hops while a glare runs across it, again and again.
class LoaderAnimator final : public Engine::Component {
 public:
  // By force means at once.
  void Show(bool force);
  void Hide(bool force);

  void Describe(Engine::Fields& field) override;

 protected:
  void OnEnabled() override;
  void OnStart() override;
  void OnDisabled() override;

 private:
  void Hop();
  void Land();
  Engine::CanvasGroup& Group();

  Engine::Ref<Engine::SceneObject> glareRect;
  float glareOffsetX = 43;
  float containerOffsetY = -2;                   // downwards
  Engine::Ref<Engine::CanvasGroup> canvasGroup;  // from the first use on
  Engine::Vector2 glareAnchoredPos;
  Engine::Vector2 containerAnchoredPos;
};

}  // namespace Quenvale::GameCore::Views
