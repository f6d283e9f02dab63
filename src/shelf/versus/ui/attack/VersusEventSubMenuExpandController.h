#pragma once

#include <cstdint>

#include "canvas/LayoutElement.h"
#include "motion/Motion.h"
#include "scene/Component.h"
#include "shelf/versus/ui/attack/VersusEventSubMenuContainer.h"
#include "widgets/Button.h"
#include "widgets/Image.h"
#include "widgets/ScrollView.h"

namespace Quenvale::Clans {

// Lets an attack menu grow, so that more of its list can be seen.
class VersusEventSubMenuExpandController final : public Engine::Component {
 public:
  void Inject(VersusEventSubMenuContainer& newContainer);

  bool Expanded() const { return expanded; }
  // With `force`, the menu changes without an animation, even if it is in this state already.
  void SetExpanded(bool newExpanded, bool force);
  void ToggleExpand() { SetExpanded(!expanded, false); }

  void Describe(Engine::Fields& field) override;

 protected:
  void OnDisabled() override { CancelTweenAnimations(); }

 private:
  void Expand(bool force);
  void Hide(bool force);
  void UpdateView();
  void CancelTweenAnimations() { Engine::StopMotions(*this); }

  Engine::Ref<Engine::ScrollView> scroll;
  Engine::Ref<Engine::Button> toggleButton;
  Engine::Ref<Engine::SceneObject> toggleGraphic;
  Engine::Ref<Engine::LayoutElement> menuLayout;
  std::int32_t defaultHeight = 244;
  std::int32_t expandedHeight = 446;
  Engine::Ref<Engine::Image> shadow;  // over the end of the list, as long as it can't be scrolled
  Engine::Ref<VersusEventSubMenuContainer> container;
  bool expanded = false;
};

}  // namespace Quenvale::Clans
