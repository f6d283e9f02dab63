#pragma once

#include "canvas/CanvasGroup.h"
#include "canvas/LayoutElement.h"
#include "events/Event.h"
#include "scene/Component.h"

namespace Quenvale::Clans {

// A block that shows all of its content or, closed, only as much as its layout element's smallest height.
class SimpleContentRolldown final : public Engine::Component {
 public:
  Engine::Event<bool> OnRollEnds;  // true: the block is open now

  bool Opened() const { return opened; }
  // By force means at once.
  void ToggleRoll(bool force = false);

  void Describe(Engine::Fields& field) override;

 private:
  void SetHeight(float height, float wholeHeight);

  Engine::Ref<Engine::SceneObject> contentRect;
  Engine::Ref<Engine::LayoutElement> contentRootLayoutElement;
  Engine::OptionalRef<Engine::CanvasGroup> contentCanvasGroup;  // alpha: the visible share of the content
  bool opened = false;
};

}  // namespace Quenvale::Clans
