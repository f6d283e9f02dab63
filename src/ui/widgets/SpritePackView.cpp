#include "ui/widgets/SpritePackView.h"

#include "scene/ComponentType.h"
#include "scene/SceneObject.h"

namespace Quenvale::GameCore::Views {
namespace {

const Engine::ComponentType<SpritePackView> spritePackViewType;

}  // namespace

void SpritePackView::SetSpritePack(const SpritePack& pack) {
  if (!image) image = Object().Get<Engine::Image>();
  image->SetSprite(bigImage ? pack.bigIcon : pack.smallIcon);
}

}  // namespace Quenvale::GameCore::Views
