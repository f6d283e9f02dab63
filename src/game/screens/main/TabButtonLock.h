#pragma once

#include <string>
#include <vector>

#include "canvas/CanvasGroup.h"
#include "game/input/TapHandler.h"
#include "input/PointerEvents.h"

namespace Quenvale::Emberfield::UI::Main {

// Keeps a button shut until the player has come far enough. It stands beside the button's TapHandler.
class TabButtonLock final : public Engine::Component, public Engine::PointerClickHandler {
 public:
  // Whoever presses the locked button reads what opens it. Who has been through the tutorial finds it open
  // from then on, unless the caller ignores that.
  void SetLock(bool setLock, bool ignoreTutorial, std::string whatOpensIt);

  void OnPointerClick(const Engine::PointerEvent& event) override;

  void Describe(Engine::Fields& field) override;

 private:
  Engine::OptionalRef<Engine::CanvasGroup> canvasGroup;
  Engine::Ref<Engine::SceneObject> locked;       // the lock itself
  Engine::Ref<TapHandler> tapHandler;
  std::vector<Engine::Ref<Engine::SceneObject>> objectsToHideWhenLocked;
  std::string hint;
};

}  // namespace Quenvale::Emberfield::UI::Main
