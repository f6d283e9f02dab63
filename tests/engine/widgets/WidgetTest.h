#pragma once

#include <gtest/gtest.h>

#include <string>

#include "application/Application.h"
#include "canvas/Canvas.h"
#include "canvas/ScreenPoints.h"
#include "data/Json.h"
#include "frame/FrameLoop.h"
#include "input/Input.h"
#include "scene/ObjectBuilder.h"
#include "scene/Scenes.h"

// Widgets on a canvas, built as templates build them, and a finger that uses them frame by frame.
class WidgetTest : public testing::Test {
 protected:
  WidgetTest() { canvas.Add<Engine::Canvas>(); }

  // References in the description start at the object that it describes.
  Engine::SceneObject& Build(const std::string& description) {
    Engine::SceneObject& object = canvas.AddChild("Widget");
    object.SetActive(false);
    Engine::ObjectBuilder builder("test", object);
    builder.Build(Engine::Json::Parse(description), object);
    builder.Finish();
    object.SetActive(true);
    return object;
  }

  void Frame() { Engine::The<Engine::FrameLoop>().Frame(); }
  void Frames(int count) {
    while (count-- > 0) Frame();
  }
  void Tap(const Engine::SceneObject& object) {
    const Engine::Vector2 point = Engine::AreaOnScreen(object).Center();
    input.Press(0, point);
    Frame();
    input.Release(0, point);
    Frame();
  }
  void Drag(Engine::Vector2 from, Engine::Vector2 to, int frames) {
    input.Press(0, from);
    for (int i = 1; i <= frames; ++i) {
      input.Move(0, Engine::Lerp(from, to, static_cast<float>(i) / static_cast<float>(frames)));
      Frame();
    }
    input.Release(0, to);
  }

  Engine::Application application{{.headless = true, .assetFolder = TEST_ASSETS}};
  Engine::Scenes& scenes = Engine::The<Engine::Scenes>();
  Engine::Input& input = Engine::The<Engine::Input>();
  Engine::SceneObject& canvas = scenes.Active().AddObject("Canvas", Engine::SceneObject::Kind::Rect);
};
