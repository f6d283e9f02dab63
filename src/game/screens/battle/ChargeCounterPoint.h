#pragma once

#include "scene/Component.h"
#include "scene/SceneObject.h"

namespace Quenvale::Emberfield::UI::Battle {

// One point of the row that fills for a charged tap.
class ChargeCounterPoint final : public Engine::Component {
 public:
  void SetCharged(bool isCharged) { charged->SetActive(isCharged); }

  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, charged); }

 private:
  Engine::Ref<Engine::SceneObject> charged;
};

}  // namespace Quenvale::Emberfield::UI::Battle
