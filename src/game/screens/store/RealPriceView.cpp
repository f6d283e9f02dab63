#include "game/screens/store/RealPriceView.h"

#include "scene/ComponentType.h"

namespace Quenvale::Emberfield::UI::Store {
namespace {

const Engine::ComponentType<RealPriceView> realPriceViewType;

}  // namespace

void RealPriceView::Show(Model::ShopItem& item) {
  const auto update = [this, &item] { realPriceText->SetText(item.LocalizedPrice()); };
  updates.Remove();
  updates = item.OnUpdated.Add(*this, update);
  update();
}

}  // namespace Quenvale::Emberfield::UI::Store
