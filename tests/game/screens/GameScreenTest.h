#pragma once

#include <gtest/gtest.h>

#include <string>

#include "canvas/Canvas.h"
#include "game/model/bootstrap/StartedGame.h"
#include "scene/ObjectBuilder.h"
#include "scene/Template.h"
#include "support/ScratchFolder.h"

namespace Quenvale::Emberfield {

// The started game, with a canvas above its screens for templates that a test shows and taps.
class GameScreenTest : public testing::Test {
 protected:
  GameScreenTest() {
    run.Pass(5);
    canvas = Engine::The<Engine::Scenes>().Active().AddObject("Canvas", Engine::SceneObject::Kind::Rect);
    canvas->Add<Engine::Canvas>().SetSortingOrder(950);
    canvas->Get<Engine::Canvas>().SetScaleFactor(3);
  }

  Engine::SceneObject& Show(const std::string& name) { return Engine::Template(name).Create(*canvas); }
  // The document is written as in a scene file.
  Engine::SceneObject& Build(const std::string& document) {
    Engine::SceneObject& object = canvas->AddChild("Built");
    object.SetActive(false);
    Engine::ObjectBuilder builder("test", object);
    builder.Build(Engine::Json::Parse(document), object);
    builder.Finish();
    object.SetActive(true);
    return object;
  }
  void Tap(const Engine::SceneObject& object) {
    run.Pass(0.1);
    const Engine::Vector2 point = Engine::AreaOnScreen(object).Center();
    Engine::The<Engine::Input>().Press(0, point);
    run.Pass(0.1);
    Engine::The<Engine::Input>().Release(0, point);
    run.Pass(0.1);
  }
  Model::GameMediator& Game() { return run.Get(); }

  const ScratchFolder folder;
  Model::StartedGame run{folder.path};
  Engine::Ref<Engine::SceneObject> canvas;
};

}  // namespace Quenvale::Emberfield
