#include "widgets/ToggleGroup.h"

#include "scene/ComponentType.h"
#include "widgets/Toggle.h"

namespace Engine {
namespace {

const ComponentType<ToggleGroup> toggleGroupType;

}  // namespace

Ref<Toggle> ToggleGroup::Selected() const {
  for (const auto& toggle : toggles) {
    if (toggle && toggle->IsOn()) return toggle;
  }
  return {};
}

void ToggleGroup::Add(Toggle& toggle) {
  std::erase_if(toggles, [&](const auto& each) { return !each || each == &toggle; });
  toggles.emplace_back(toggle);
}

void ToggleGroup::SwitchOthersOff(const Toggle& chosen, bool notice) {
  const auto others = toggles;  // a listener may change the group
  for (const auto& toggle : others) {
    if (toggle && !(toggle == &chosen) && toggle->IsOn()) toggle->Switch(false, notice);
  }
}

void ToggleGroup::Describe(Fields& field) {
  ENGINE_FIELDS(field, allowsNone);
}

}  // namespace Engine
