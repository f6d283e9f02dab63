#pragma once

#include <vector>

#include "scene/Component.h"

namespace Engine {

class Toggle;

// At most one of its toggles is on.
class ToggleGroup final : public Component {
 public:
  // Whether the toggle that is on can be switched off.
  bool AllowsNone() const { return allowsNone; }
  void SetAllowsNone(bool allows) { allowsNone = allows; }
  // The toggle that is on; empty if none is.
  Ref<Toggle> Selected() const;

  void Describe(Fields& field) override;

 private:
  friend class Toggle;
  void Add(Toggle& toggle);
  void SwitchOthersOff(const Toggle& chosen, bool notice);

  bool allowsNone = false;
  std::vector<Ref<Toggle>> toggles;
};

}  // namespace Engine
