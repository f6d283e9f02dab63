#pragma once

#include "scene/Component.h"

namespace Engine {

// Fades and locks everything below its object. Groups within groups multiply.
class CanvasGroup final : public Component {
 public:
  float Alpha() const { return alpha; }
  void SetAlpha(float newAlpha) { alpha = newAlpha; }
  // Off, buttons below look and act disabled.
  bool Interactable() const { return interactable; }
  void SetInteractable(bool value);
  // Off, presses go through to what lies behind.
  bool CatchesInput() const { return catchesInput; }
  void SetCatchesInput(bool value) { catchesInput = value; }

  void Describe(Fields& field) override;

  // What all groups from this object upwards make together.
  struct Effect {
    float alpha = 1;
    bool interactable = true;
    bool catchesInput = true;
  };
  static Effect On(const SceneObject& object);
  // Another number once a group may have locked or unlocked something, or an object has come below others.
  static std::uint64_t LockRevision();
  // What those above make, together with this one.
  Effect AddTo(Effect above) const;

 protected:
  void OnEnabled() override;
  void OnDisabled() override;

 private:
  float alpha = 1;
  bool interactable = true;
  bool catchesInput = true;
  bool ignoresGroupsAbove = false;  // these don't count for this one
};

}  // namespace Engine
