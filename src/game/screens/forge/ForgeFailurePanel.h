#pragma once

#include "game/screens/View.h"
#include "widgets/Text.h"

namespace Quenvale::Emberfield::UI::Forge {

// Says how much gold a failed attempt at the forge brings.
class ForgeFailurePanel final : public View {
 public:
  void Show(double gold);

  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, amount); }

 private:
  Engine::Ref<Engine::Text> amount;
};

}  // namespace Quenvale::Emberfield::UI::Forge
