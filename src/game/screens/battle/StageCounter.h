#pragma once

#include "game/screens/View.h"
#include "widgets/Text.h"

namespace Quenvale::Emberfield::UI::Battle {

// Says where the player is: the valley, the stage and, in brackets, the wave.
class StageCounter final : public View {
 public:
  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, stageText); }

 protected:
  void OnStart() override;
  void UpdateView() override;

 private:
  Engine::Ref<Engine::Text> stageText;
};

}  // namespace Quenvale::Emberfield::UI::Battle
