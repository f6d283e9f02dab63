#pragma once

#include "game/screens/tutorial/TutorialCanvas.h"

namespace Quenvale::Emberfield::UI::Tutorial {

// A message, which stays until the player has pressed its button.
class TutorialAlertCanvas final : public TutorialCanvas {
 public:
  void SetTarget(Engine::Ref<TapHandler>, bool) override {}

  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, continueButton); }

 protected:
  void OnCreated() override;

 private:
  Engine::Ref<TapHandler> continueButton;
};

}  // namespace Quenvale::Emberfield::UI::Tutorial
