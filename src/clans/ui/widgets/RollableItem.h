#pragma once

#include "canvas/CanvasGroup.h"
#include "canvas/LayoutElement.h"
#include "canvas/LayoutGroup.h"
#include "scene/Component.h"
#include "scene/SceneObject.h"
#include "widgets/Button.h"

namespace Quenvale::Clans {

// A block of which only the top can be seen until the player unrolls it.
class RollableItem : public Engine::Component {
 public:
  bool IsRolledUp() const { return isRolledUp; }
  void SetRollup(bool isRollup, bool force);

  virtual void RollDown();  // to all of its content
  virtual void RollUp();

  void Describe(Engine::Fields& field) override;

 protected:
  // Overrides have to call these, too.
  void OnCreated() override;
  void OnDisabled() override { CancelTweenAnimations(); }
  virtual void CancelTweenAnimations();

 private:
  void ResizeTo(float height);

  Engine::Ref<Engine::LayoutElement> layoutElement;
  Engine::OptionalRef<Engine::Button> rolldownButton;
  Engine::Ref<Engine::CanvasGroup> rolldownGroup;
  Engine::OptionalRef<Engine::Button> rollupButton;
  float unrolledHeight = 0;  // the height while rolled up, in spite of its name
  Engine::Ref<Engine::LayoutGroup> content;
  float rollDownAlpha = 0;
  bool switchButton = false;  // hides rollupButton while the block is rolled up
  bool isRolledUp = true;
};

}  // namespace Quenvale::Clans
