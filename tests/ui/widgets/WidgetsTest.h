#pragma once

#include "ui/CoreUiTest.h"

// Widgets from the templates of the gallery, on the core's canvas.
class WidgetsTest : public CoreUiTest {
 protected:
  Engine::SceneObject& Make(const std::string& name) {
    Engine::SceneObject& made = Engine::Template(name).Create(*canvas.AlertsRoot());
    made.Rect().SetSize({320, 568});
    return made;
  }
};
