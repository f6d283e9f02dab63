#pragma once

#include "core/injection/CompositionTag.h"
#include "core/injection/DInjector.h"
#include "frame/FrameLoop.h"
#include "game/battle/BattleTest.h"
#include "game/model/TestManagers.h"
#include "scene/Template.h"

namespace Quenvale::Emberfield::ECS {

// Tests of views made from the game's own templates.
class ViewsTest : public BattleTest {
 protected:
  explicit ViewsTest(const std::string& document = Model::TestManagers::kDocument)
      : managers(mediator, document) {
    GameCore::DInjector::CreateCompositionRoot(GameCore::CompositionTag::Root)
        ->Add<Model::IGameMediator>(&mediator);
    managers.StartAll();
    managers.battle.SetWorld(&world);
  }
  template <class View>
  View& Make(const std::string& name) {
    return Engine::Template(name).Create(Engine::The<Engine::Scenes>().Active().Root()).Get<View>();
  }
  void Pass(double seconds) {
    for (; seconds > 0.01; seconds -= 0.05) Engine::The<Engine::FrameLoop>().Frame(0.05);
  }

  Model::TestManagers managers;
};

}  // namespace Quenvale::Emberfield::ECS
