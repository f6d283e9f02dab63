#pragma once

#include <gtest/gtest.h>

#include <string>

#include "application/Application.h"
#include "data/Json.h"
#include "device/Device.h"
#include "frame/FrameLoop.h"
#include "scene/ObjectBuilder.h"
#include "scene/Scenes.h"

// A program on a screen of this size. Objects are built as templates build them.
struct Phone {
  explicit Phone(int width, int height, Engine::SafeAreaInsets insets = {})
      : application(
            {.headless = true, .assetFolder = GAME_ASSETS, .screenWidth = width, .screenHeight = height}) {
    Engine::The<Engine::Device>().SetSafeArea(insets);
  }

  static Engine::SceneObject& Build(const std::string& description) {
    const Engine::Json node = Engine::Json::Parse(description);
    Engine::SceneObject& root = Engine::The<Engine::Scenes>().Active().Root();
    Engine::SceneObject& object = root.AddChild("Test", Engine::ObjectBuilder::KindOf(node, root));
    object.SetActive(false);
    Engine::ObjectBuilder builder("test", object);
    builder.Build(node, object);
    builder.Finish();
    object.SetActive(true);
    Engine::The<Engine::FrameLoop>().Frame();
    return object;
  }

  Engine::Application application;
};
