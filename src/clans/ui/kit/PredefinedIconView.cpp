#include "clans/ui/kit/PredefinedIconView.h"

#include "scene/ComponentType.h"
#include "scene/SceneObject.h"

namespace Quenvale::Clans {
namespace {

const Engine::ComponentType<PredefinedIconView> predefinedIconViewType;

}  // namespace

void PredefinedIconView::SetIcon(const std::shared_ptr<GameCore::Icon>& icon,
                                 const GameCore::PredefinedIconsContainer* set) {
  if (IsDestroyed()) return;
  const auto* predefined = dynamic_cast<const GameCore::PredefinedIcon*>(icon.get());
  Image().SetEnabled(predefined && set);
  if (!predefined || !set) return;
  const auto& pack = set->GetIconByIndexOrDefault(predefined->Id());
  Image().SetSprite(useBigIcon ? pack.bigIcon : pack.smallIcon);
}

Engine::Image& PredefinedIconView::Image() {
  if (!image) image = Object().Get<Engine::Image>();
  return *image;
}

}  // namespace Quenvale::Clans
