// Puts one template alone on the screen, to look at it while it is made.

#include "application/Application.h"
#include "canvas/Canvas.h"
#include "canvas/CanvasScaler.h"
#include "frame/Wait.h"
#include "pictures/Camera.h"
#include "scene/Scenes.h"
#include "scene/Template.h"
#include "script/ScriptCommand.h"

namespace Engine {
namespace {

// Switches off the canvases and leaves the objects themselves in place, since they outlive the
// change of scene.
void HideSurvivors() {
  SceneObject& survivors = The<Scenes>().Surviving().Root();
  for (std::size_t i = 0; i < survivors.ChildCount(); ++i) {
    for (const auto& canvas : survivors.Child(i).AllBelow<Canvas>()) canvas->SetEnabled(false);
  }
}

Task<> Show(std::string name) {
  // Comes before the change of scene, so that if this throws, the present scene stays.
  const Template shown(name);
  Scene& scene = The<Scenes>().Replace("show");
  HideSurvivors();

  SceneObject& stage = scene.AddObject("Stage", SceneObject::Kind::Rect);
  stage.Add<Canvas>();
  auto& scaler = stage.Add<CanvasScaler>();
  scaler.SetReferenceResolution({320, 568});
  scaler.SetMode(CanvasScaler::Mode::ScreenSize);
  if (!The<Scenes>().FindFirst<Camera>()) scene.AddObject("Camera").Add<Camera>();
  // A template with a rectangle goes below the canvas, any other directly into the scene. Waiting
  // a frame afterwards lets the next command meet it in place.
  shown.Create(shown.HasRect() ? stage : scene.Root());
  co_await NextFrame();
}

const ScriptCommand show("show", "TEMPLATE: puts it alone on the screen", Show);

}  // namespace
}  // namespace Engine
