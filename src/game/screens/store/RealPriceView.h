#pragma once

#include "events/Event.h"
#include "game/model/store/ShopItem.h"
#include "scene/Component.h"
#include "widgets/Text.h"

namespace Quenvale::Emberfield::UI::Store {

// What an item costs in money. The platform's store says that when it can.
class RealPriceView final : public Engine::Component {
 public:
  void Show(Model::ShopItem& item);

  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, realPriceText); }

 private:
  Engine::Ref<Engine::Text> realPriceText;
  Engine::Subscription updates;
};

}  // namespace Quenvale::Emberfield::UI::Store
