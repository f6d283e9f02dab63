#include "game/screens/shell/TabButton.h"

#include "scene/SceneObject.h"

namespace Quenvale::Emberfield::UI {

void TabButton::Show(float height, const Engine::SpriteHandle& backSprite,
                     const Engine::SpriteHandle& iconSprite, Engine::Color textColor) {
  rect->Rect().SetHeight(height);
  back->SetSprite(backSprite);
  icon->SetSprite(iconSprite);
  text->SetColor(textColor);
}

void TabButton::Describe(Engine::Fields& field) {
  field("back", back);
  field("icon", icon);
  field("text", text);
  field("pressedHeight", pressedHeight);
  field("unpressedHeight", unpressedHeight);
  field("pressedIcon", pressedIcon);
  field("unpressedIcon", unpressedIcon);
  field("pressedBack", pressedBack);
  field("unPressedBack", unPressedBack);
  field("pressedTextColor", pressedTextColor);
  field("unpressedTextColor", unpressedTextColor);
}

}  // namespace Quenvale::Emberfield::UI
