#pragma once

#include <vector>

#include "scene/Component.h"

namespace Engine {

class Toggle;

// Of its toggles, one is on.
class ToggleGroup final : public Component {
 public:
  // Whether the one that is on can be switched off.
  bool AllowsNone() const { return allowsNone; }
  void SetAllowsNone(bool allows) { allowsNone = allows; }
  // None as long as nobody chose one.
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
