#pragma once

#include "scene/Component.h"
#include "scene/SceneObject.h"
#include "widgets/Button.h"
#include "widgets/Image.h"
#include "widgets/Text.h"

namespace Quenvale::GameCore::Features::Save {

// One of the two saves between which the player chooses.
class SaveItem final : public Engine::Component {
 public:
  Engine::Event<>& Clicked() const { return Object().Get<Engine::Button>().Clicked; }
  void SetPlayingTime(std::int64_t seconds);

  enum class State { Idle, Selected, Unselected };  // Unselected: the other save is chosen
  void Show(State state);

  void Describe(Engine::Fields& field) override;

 private:
  struct Look {
    Engine::Color icon;
    Engine::Color title;
    Engine::Color time;

    void Describe(Engine::Fields& field) { ENGINE_FIELDS(field, icon, title, time); }
  };

  Look defaultLook;
  Look unselectedLook;
  Engine::Ref<Engine::Image> icon;
  Engine::Ref<Engine::Text> title;
  Engine::Ref<Engine::Text> timeTitle;
  Engine::Ref<Engine::Text> time;
  Engine::Ref<Engine::SceneObject> idleState;
  Engine::Ref<Engine::SceneObject> selectState;
  Engine::Ref<Engine::SceneObject> unselectState;
  Engine::Ref<Engine::SceneObject> bgShadow;
};

}  // namespace Quenvale::GameCore::Features::Save
