#pragma once

#include "events/Event.h"
#include "scene/Component.h"
#include "widgets/ScrollView.h"

namespace Quenvale::Clans {

// A bar at the upper or lower edge of a list, which slides out of view and back.
class EdgeAnchoredMark final : public Engine::Component {
 public:
  Engine::Event<bool> OnObjectToggle;      // whether any part of the bar is visible
  Engine::Event<float> OnAnimationUpdate;  // from 0 to 1 during each slide, in or out; 0 after Hide(true)

  bool Showed() const { return showed; }
  // `force` skips the slide.
  void Show(bool force = false);
  void Hide(bool force = false);

  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, anchoredToTop); }

 protected:
  void OnEnabled() override { OnObjectToggle.Raise(true); }
  void OnDisabled() override { OnObjectToggle.Raise(false); }

 private:
  void Slide(Engine::Vector2 place, bool atOnce, float endOfForce);

  bool anchoredToTop = false;
  bool showed = false;
};

// The marks at both edges of a list. They point to the player's own row while it is out of view.
struct EdgeMarks {
  Engine::OptionalRef<EdgeAnchoredMark> top;
  Engine::OptionalRef<EdgeAnchoredMark> bottom;

  // If `row` is null, `isFurtherDown` says whether it is below the loaded rows.
  void PointTo(const Engine::SceneObject* row, const Engine::ScrollView& scroll, bool isFurtherDown) const;
  void HideAtOnce() const;
};

}  // namespace Quenvale::Clans
