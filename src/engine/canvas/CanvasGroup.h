#pragma once

#include "scene/Component.h"

namespace Engine {

// Fades and locks its object and everything below. Nested alpha values are multiplied.
class CanvasGroup final : public Component {
 public:
  float Alpha() const { return alpha; }
  void SetAlpha(float newAlpha) { alpha = newAlpha; }
  // If false, buttons below look and act disabled.
  void SetInteractable(bool value);
  // If false, presses go through to what lies behind.
  bool CatchesInput() const { return catchesInput; }
  void SetCatchesInput(bool value) { catchesInput = value; }

  void Describe(Fields& field) override;

  // The combined effect of all groups on an object and above it.
  struct Effect {
    float alpha = 1;
    bool interactable = true;
    bool catchesInput = true;
  };
  static Effect On(const SceneObject& object);
  // Changes when a group may have locked or unlocked something, or an object has got a new parent.
  static std::uint64_t LockRevision();
  // Adds this group's effect to that of the groups above.
  Effect AddTo(Effect above) const;

 protected:
  void OnEnabled() override;
  void OnDisabled() override;

 private:
  float alpha = 1;
  bool interactable = true;
  bool catchesInput = true;
  bool ignoresGroupsAbove = false;
};

}  // namespace Engine
