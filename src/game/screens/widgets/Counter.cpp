#include "game/screens/widgets/Counter.h"

#include <string>

#include "scene/ComponentType.h"
#include "scene/SceneObject.h"

namespace Quenvale::Emberfield::Utils {
namespace {

const Engine::ComponentType<Counter> counterType;

}  // namespace

void Counter::SetCount(bool isEnabled, int value) {
  background->Object().SetActive(isEnabled);
  if (!isEnabled) return;
  OnCountUpdate.Raise(value);
  count->SetText(value == 0 ? "" : std::to_string(value));
}

void Counter::Describe(Engine::Fields& field) {
  field("Background", background);
  field("Count", count);
}

}  // namespace Quenvale::Emberfield::Utils
