#pragma once

#include <string>

#include "clans/ui/landing/LandingBaseController.h"
#include "core/results/Callbacks.h"
#include "widgets/Button.h"
#include "widgets/Text.h"

namespace Quenvale::Clans {

// Covers what couldn't be loaded. `repeat` has to hide it.
class ErrorController final : public LandingBaseController {
 public:
  // Hides the button to try again if `repeat` is empty.
  void Show(const std::string& message, GameCore::Block<> repeat);
  void Hide() { RunHideTransition(); }
  // Replaces what the close button did before.
  void OnCloseButtonClick(GameCore::Block<> onClick);

  void RunShowTransition() override;
  void RunHideTransition() override;

  void Describe(Engine::Fields& field) override {
    ENGINE_FIELDS(field, errorDescription, repeatButton, closeButton);
  }

 protected:
  void OnCreated() override;

 private:
  void Repeat();
  void SetInteractable(bool interactable);

  Engine::Ref<Engine::Text> errorDescription;
  Engine::Ref<Engine::Button> repeatButton;
  Engine::Ref<Engine::Button> closeButton;
  GameCore::Block<> repeatBlock;
};

}  // namespace Quenvale::Clans
