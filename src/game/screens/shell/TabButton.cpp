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
  ENGINE_FIELDS(field, back, icon, text, pressedHeight, unpressedHeight, pressedIcon, unpressedIcon,
                pressedBack, unPressedBack, pressedTextColor, unpressedTextColor);
}

}  // namespace Quenvale::Emberfield::UI
