#pragma once

#include <vector>

#include "game/screens/main/BoosterEffectItem.h"

namespace Quenvale::Emberfield::UI::Main {

// The boosters that run.
class BoostersContainer final : public Engine::Component {
 public:
  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, items); }

 protected:
  void OnStart() override;

 private:
  std::vector<Engine::Ref<BoosterEffectItem>> items;
};

}  // namespace Quenvale::Emberfield::UI::Main
