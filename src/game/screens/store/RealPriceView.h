#pragma once

#include <string>

#include "events/Event.h"
#include "game/model/store/ShopItem.h"
#include "game/screens/View.h"
#include "widgets/Text.h"

namespace Quenvale::Emberfield::UI::Store {

// Shows what an item costs in real money, or how long the player's subscription lasts.
class RealPriceView final : public View {
 public:
  void Show(Model::ShopItem& item);

  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, realPriceText); }

 protected:
  void UpdateView() override;

 private:
  std::string ActiveText() const;

  Engine::Ref<Engine::Text> realPriceText;
  Model::ShopItem* item = nullptr;
  Engine::Subscription updates;
};

}  // namespace Quenvale::Emberfield::UI::Store
