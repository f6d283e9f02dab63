#pragma once

#include "game/screens/tutorial/TutorialCanvas.h"
#include "ui/backpress/IBackPressListener.h"

namespace Quenvale::Emberfield::UI::Tutorial {

// A message, which stays until the player has pressed its button or the back key.
class TutorialAlertCanvas final : public TutorialCanvas,
                                  public GameCore::Features::BackPress::IBackPressListener {
 public:
  void SetTarget(Engine::Ref<TapHandler>, bool) override {}
  bool NeedsCalm() const override { return true; }
  bool OnBackPress() override;

  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, continueButton); }

 protected:
  void OnCreated() override;
  void OnEnabled() override;
  void OnDisabled() override;

 private:
  Engine::Ref<TapHandler> continueButton;
};

}  // namespace Quenvale::Emberfield::UI::Tutorial
