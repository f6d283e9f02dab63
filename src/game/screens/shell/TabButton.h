#pragma once

#include "widgets/Image.h"
#include "widgets/Text.h"

namespace Quenvale::Emberfield::UI {

// The two looks of a button in the bar of tabs.
class TabButton {
 public:
  void SetPressed() { Show(pressedHeight, pressedBack, pressedIcon, pressedTextColor); }
  void SetUnPressed() { Show(unpressedHeight, unPressedBack, unpressedIcon, unpressedTextColor); }
  void SetRect(Engine::SceneObject& object) { rect = object; }

  void Describe(Engine::Fields& field);

 private:
  void Show(float height, const Engine::SpriteHandle& backSprite, const Engine::SpriteHandle& iconSprite,
            Engine::Color textColor);

  Engine::Ref<Engine::SceneObject> rect;  // larger while the tab's screen is open
  Engine::OptionalRef<Engine::Image> back;
  Engine::OptionalRef<Engine::Image> icon;
  Engine::OptionalRef<Engine::Text> text;
  float pressedHeight = 0;
  float unpressedHeight = 0;
  Engine::SpriteHandle pressedIcon;
  Engine::SpriteHandle unpressedIcon;
  Engine::SpriteHandle pressedBack;
  Engine::SpriteHandle unPressedBack;
  Engine::Color pressedTextColor;
  Engine::Color unpressedTextColor;
};

}  // namespace Quenvale::Emberfield::UI
