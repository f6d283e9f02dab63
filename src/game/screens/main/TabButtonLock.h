#pragma once

#include <string>
#include <vector>

#include "canvas/CanvasGroup.h"
#include "game/input/TapHandler.h"
#include "input/PointerEvents.h"

namespace Quenvale::Emberfield::UI::Main {

// Locks a button until the player has come far enough. It stands beside the button's TapHandler.
class TabButtonLock final : public Engine::Component, public Engine::PointerClickHandler {
 public:
  // A press on the locked button shows `whatOpensIt`. After the tutorial, the button is never locked, unless
  // `ignoreTutorial` is true.
  void SetLock(bool setLock, bool ignoreTutorial, std::string whatOpensIt);

  void OnPointerClick(const Engine::PointerEvent& event) override;

  void Describe(Engine::Fields& field) override;

 private:
  Engine::OptionalRef<Engine::CanvasGroup> canvasGroup;
  Engine::Ref<Engine::SceneObject> locked;  // the picture of a lock
  Engine::Ref<TapHandler> tapHandler;
  std::vector<Engine::Ref<Engine::SceneObject>> objectsToHideWhenLocked;
  std::string hint;
};

}  // namespace Quenvale::Emberfield::UI::Main
