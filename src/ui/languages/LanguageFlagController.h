#pragma once

#include <string>

#include "events/Event.h"
#include "scene/Component.h"
#include "widgets/Button.h"
#include "widgets/Text.h"

namespace Quenvale::GameCore::Features::Settings {

// One of the languages among which the player chooses.
class LanguageFlagController final : public Engine::Component {
 public:
  Engine::Event<> OnButtonClicked;

  void SetData(const std::string& code);
  void SetSelected(bool selected);  // the player reads it now

  // Ready to be chosen: a button over it confirms the choice.
  void SetSelectionState() { ShowChoice(true); }
  void SetDefaultState() { ShowChoice(false); }

  // What that button covers, and what shows that it is pressed.
  const Engine::SceneObject& SelectRect() const { return *selectRect; }
  const Engine::Ref<Engine::Graphic>& SelectGraphics() const { return selectGraphics; }

  void Describe(Engine::Fields& field) override;

 protected:
  void OnCreated() override;

 private:
  void ShowChoice(bool isPending);

  Engine::Ref<Engine::Button> button;
  Engine::Ref<Engine::Text> languageText;
  Engine::Ref<Engine::SceneObject> selectMarkObject;
  Engine::Ref<Engine::SceneObject> defaultBgContainer;
  Engine::Ref<Engine::SceneObject> selectBgContainer;
  Engine::Ref<Engine::SceneObject> selectRect;
  Engine::Ref<Engine::Graphic> selectGraphics;
};

}  // namespace Quenvale::GameCore::Features::Settings
