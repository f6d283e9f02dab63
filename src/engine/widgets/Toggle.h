#pragma once

#include "events/Event.h"
#include "sound/SoundName.h"
#include "widgets/Selectable.h"

namespace Engine {

class ToggleGroup;

// A switch. In a ToggleGroup, at most one is on.
class Toggle : public Selectable, public PointerClickHandler {
 public:
  Event<bool> ValueChanged;

  bool IsOn() const { return isOn; }
  // The toggle that is on in a group can't be switched off, unless the group allows that.
  void SetIsOn(bool on) { Set(on, true); }
  void SetIsOnWithoutNotice(bool on) { Set(on, false); }

  void OnPointerClick(const PointerEvent& event) override;
  void Describe(Fields& field) override;

 protected:
  void OnCreated() override;

 private:
  friend class ToggleGroup;
  void Set(bool on, bool notice);
  void Switch(bool on, bool notice);

  bool isOn = false;
  SoundName sound;                // of each press
  OptionalRef<SceneObject> mark;  // shown while it is on
  OptionalRef<ToggleGroup> group;
};

}  // namespace Engine
