#pragma once

#include "scene/Component.h"
#include "widgets/Text.h"

namespace Quenvale::Emberfield::UI::Forge {

// Nothing came out of the forge but some gold.
class ForgeFailurePanel final : public Engine::Component {
 public:
  void Show(double gold);

  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, amount); }

 private:
  Engine::Ref<Engine::Text> amount;
};

}  // namespace Quenvale::Emberfield::UI::Forge
