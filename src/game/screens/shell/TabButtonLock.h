#pragma once

#include <vector>

#include "canvas/CanvasGroup.h"
#include "game/battle/input/TapHandler.h"

namespace Quenvale::Emberfield::UI::Main {

// Keeps a button shut until the player has come far enough.
class TabButtonLock final : public Engine::Component {
 public:
  // After the tutorial a lock stays as it last was, unless the caller ignores that.
  void SetLock(bool setLock, bool ignoreTutorial);

  void Describe(Engine::Fields& field) override;

 protected:
  void OnCreated() override;

 private:
  void Show(bool isLocked);

  Engine::Ref<Engine::CanvasGroup> canvasGroup;  // may be none
  Engine::Ref<Engine::SceneObject> locked;       // the lock itself
  Engine::Ref<TapHandler> tapHandler;
  std::vector<Engine::Ref<Engine::SceneObject>> objectsToHideWhenLocked;
  bool leadsNowhere = false;  // what it opens does not exist yet: it stays shut
};

}  // namespace Quenvale::Emberfield::UI::Main
