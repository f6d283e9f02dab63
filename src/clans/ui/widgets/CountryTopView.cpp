#include "clans/ui/widgets/CountryTopView.h"

#include "scene/ComponentType.h"

namespace Quenvale::Clans {
namespace {

const Engine::ComponentType<CountryTopView> countryTopViewType;

}  // namespace

void CountryTopView::SetView(Engine::SpriteHandle flag, const std::string& countryName) {
  SetFlagSprite(std::move(flag));
  if (countryNameText && !countryName.empty()) countryNameText->SetText(countryName);
}

}  // namespace Quenvale::Clans
